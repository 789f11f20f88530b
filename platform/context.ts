import type { IncomingMessage, ServerResponse } from "node:http";
import type { Duplex } from "node:stream";
import type { EnvironmentSettings } from "@page/session/EnvironmentConfig";
import type { Control } from "./control/Control";
import type { Routes } from "./http";
import type { KeyValueStore } from "./keyValueStore";
import type { Records } from "./records/Records";
import type { Work } from "./work";

/** What all parts of the stand-in share. */
export interface PlatformContext {
  /** Each part may store files here, in a folder with its own name. */
  dataFolder: string;
  /** The plain http address. The system browser uses it, because it would warn of our certificate. */
  origin: string;
  /** The https address on the same port. The page uses it for everything. */
  secureOrigin: string;
  /** Opens a store. Calls with the same name get the same values. */
  keyValueStore<Value>(name: string): KeyValueStore<Value>;
  records: Records;
  /** Checks an ID or access token, with or without "Bearer " before it. Rejects with a 401 that gives the reason. */
  verifyToken(token: string | undefined): Promise<TokenClaims>;
  /** Creates the `User` record of a new account. */
  registerUser(person: NewPerson): Promise<void>;
  /** Tells everybody who follows a document of the knowledge hub how far its embedding is. */
  publishEmbedding(progress: { id: string; embedding_status: string; completion_percentage: number }): void;
  control: Control;
  work: Work;
  keys: PlatformKeys;
}

export interface NewPerson {
  sub: string;
  email: string;
  name?: string;
  /** The code that an invited person enters when they sign up. */
  referralCode?: string;
}

export interface TokenClaims {
  sub: string;
  email?: string;
  [claim: string]: unknown;
}

/** Keys that are made at the first start and kept in the data folder. The page gets them with its settings. */
export interface PlatformKeys {
  /** The bearer token for the help pages. */
  supportToken: string;
  /** The "x-api-key" of the request that is made before anybody is signed in. */
  ssoToken: string;
  /** The three characters that encode the e-mail address in a confirmation link. */
  confirmationLinkKey: string;
}

/**
 * Where the parts of the stand-in are on its one port. Routes are named with their whole path: "GET
 * /languages/getAvailableLanguages", "POST /ai/chatter", "POST /help/graphql".
 */
export const basePaths = {
  /** The REST API has no prefix. When a path is both a route and an address of the page, the route is used. */
  rest: "",
  ai: "/ai",
  /** The service for the help pages. The page adds "/graphql". */
  helpPages: "/help",
  /** The public pages of agents. The page adds the workspace, the agent and the theme. */
  agentPages: "/agent-pages",
  releaseNotes: "/release-notes/latest.md",
  graphql: "/graphql",
  realtime: "/graphql/realtime",
  sharedEditing: "/sync",
} as const;

/** Made by platform/identity/createIdentity.ts. */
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
  /** Ends timers and other background work. */
  close?(): void | Promise<void>;
}

/** Made by platform/services/createServices.ts. */
export interface Services {
  routes: Routes;
  /**
   * Called before the routes, after the checks of the origin. Returns true when it answers the request itself. Files,
   * Socket.IO's polling and the local model server need this, because they send and receive bodies in pieces, which a
   * route can't do.
   */
  handleRequest?(request: IncomingMessage, response: ServerResponse): boolean;
  /** Returns true when it takes the socket itself, as for presence and shared editing. */
  handleUpgrade(request: IncomingMessage, socket: Duplex, head: Buffer): boolean;
  close?(): void | Promise<void>;
}
