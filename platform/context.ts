import type { IncomingMessage, ServerResponse } from "node:http";
import type { Duplex } from "node:stream";
import type { EnvironmentSettings } from "@page/session/EnvironmentConfig";
import type { Control } from "./control/Control";
import type { Routes } from "./http";
import type { KeyValueStore } from "./keyValueStore";
import type { Records } from "./records/Records";
import type { Work } from "./work";

/** What every part of the stand-in works with. */
export interface PlatformContext {
  /** Each part may keep files in a folder of its own name in here. */
  dataFolder: string;
  /** Plain http: for what the system browser opens, which would warn of our certificate. */
  origin: string;
  /** The same port over https: for all that the page asks. */
  secureOrigin: string;
  /** Asking again for a name gives the same values. */
  keyValueStore<Value>(name: string): KeyValueStore<Value>;
  records: Records;
  /** Takes an ID or access token, with or without "Bearer " before it; rejects with a 401 that says why. */
  verifyToken(token: string | undefined): Promise<TokenClaims>;
  /** Gives a new account its `User` record. */
  registerUser(person: NewPerson): Promise<void>;
  /** Tells everybody who follows a document of the knowledge hub how far its embedding has come. */
  publishEmbedding(progress: { id: string; embedding_status: string; completion_percentage: number }): void;
  control: Control;
  work: Work;
  keys: PlatformKeys;
}

export interface NewPerson {
  sub: string;
  email: string;
  name?: string;
  /** Who was invited gives it at the sign-up. */
  referralCode?: string;
}

export interface TokenClaims {
  sub: string;
  email?: string;
  [claim: string]: unknown;
}

/** Made at the first start and kept in the data folder; the page gets them with its settings. */
export interface PlatformKeys {
  /** The bearer token of the help pages. */
  supportToken: string;
  /** The "x-api-key" of the look-up that runs before anybody is signed in. */
  ssoToken: string;
  /** The three characters that scramble the address in a confirmation link. */
  confirmationLinkKey: string;
}

/**
 * Where the stand-in's parts lie on its one port. Routes are named with the whole path:
 * "GET /languages/getAvailableLanguages", "POST /ai/chatter", "POST /help/graphql".
 */
export const basePaths = {
  /** The REST API lies at the root; a route goes before an address of the page. */
  rest: "",
  ai: "/ai",
  /** The help pages' service: the page adds "/graphql". */
  helpPages: "/help",
  /** The public pages of agents: the page adds the workspace, the agent and the theme. */
  agentPages: "/agent-pages",
  releaseNotes: "/release-notes/latest.md",
  graphql: "/graphql",
  realtime: "/graphql/realtime",
  sharedEditing: "/sync",
} as const;

/** From platform/identity/createIdentity.ts. */
export interface Identity {
  routes: Routes;
  verifyToken: PlatformContext["verifyToken"];
  pageSettings: Pick<
    EnvironmentSettings,
    | "aws_user_pools_id"
    | "aws_user_pools_web_client_id"
    | "aws_cognito_identity_pool_id"
    | "aws_cognito_domain"
    | "redirect_signin_uri"
    | "redirect_signout_uri"
    | "aws_region"
  >;
  desktopSettings: { issuer: string; clientId: string; successAddress: string };
  /** Ends timers and the like. */
  close?(): void | Promise<void>;
}

/** From platform/services/createServices.ts. */
export interface Services {
  routes: Routes;
  /**
   * Before the routes, after origins and preflights are dealt with: answers true when the address is one of its own.
   * Files, Socket.IO's polling and the local model server send and take bodies piece by piece, which a route cannot.
   */
  handleRequest?(request: IncomingMessage, response: ServerResponse): boolean;
  /** Takes the socket and answers true when the address is one of its own: presence, shared editing. */
  handleUpgrade(request: IncomingMessage, socket: Duplex, head: Buffer): boolean;
  close?(): void | Promise<void>;
}
