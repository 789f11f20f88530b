import { STATUS_CODES } from "node:http";
import type { PlatformContext, TokenClaims } from "../context";
import { type PlatformRequest, RequestError, type Route } from "../http";
import type { RecordOf } from "../records/recordTypes";

/** The query of a GET or DELETE, the JSON body of every other request. */
export type Input = Record<string, unknown>;

/** What a route of the REST API answers with; it becomes the JSON body. */
type Answer<Caller> = (input: Input, caller: Caller) => unknown;

export type Access = ReturnType<typeof createAccess>;

/** The three ways in which a caller of the REST API shows who it is. */
export function createAccess({ verifyToken, records, keys }: PlatformContext) {
  function workspaceOf({ headers }: Pick<PlatformRequest, "headers">): RecordOf<"Workspace"> {
    const workspaceToken = headers["x-api-key"];
    const [workspace] = typeof workspaceToken === "string" ? records.list("Workspace", { workspaceToken }) : [];
    if (!workspace) throw new RequestError(401, "The x-api-key is not the token of a workspace");
    return workspace;
  }

  return {
    workspaceOf,

    /** The ID token of somebody who is signed in. */
    session:
      (answer: Answer<TokenClaims>): Route =>
      async (request) => {
        const claims = await verifyToken(request.headers.authorization);
        return { json: await answer(await inputOf(request), claims) };
      },

    /** The token of a workspace. Failures come back in the form in which the page shows those of the AI endpoints. */
    workspaceKey:
      (answer: Answer<RecordOf<"Workspace">>): Route =>
      async (request) => {
        try {
          const workspace = workspaceOf(request);
          const input = await inputOf(request);
          if (input.workspaceid !== undefined && input.workspaceid !== workspace.id) {
            throw new RequestError(403, "The x-api-key belongs to another workspace");
          }
          return { json: await answer(input, workspace) };
        } catch (error) {
          if (!(error instanceof RequestError)) throw error;
          return { status: error.status, json: failureOf(error) };
        }
      },

    /** The key of the one question that is asked before anybody is signed in. */
    lookUpKey:
      (answer: Answer<void>): Route =>
      async (request) => {
        if (request.headers["x-api-key"] !== keys.ssoToken) throw new RequestError(401, "The x-api-key is wrong");
        return { json: await answer(await inputOf(request)) };
      },
  };
}

const failureOf = ({ status, message }: RequestError) => ({
  errorCode: status,
  errorMessage: STATUS_CODES[status],
  errorDetail: message,
});

const inputOf = async ({ method, url, json }: PlatformRequest): Promise<Input> =>
  method === "GET" || method === "DELETE" ? Object.fromEntries(url.searchParams) : json();
