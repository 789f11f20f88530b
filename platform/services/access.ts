import { STATUS_CODES } from "node:http";
import type { PlatformContext, TokenClaims } from "../context";
import { type PlatformRequest, RequestError, type Route } from "../http";
import type { RecordOf } from "../records/recordTypes";

/** The query of a GET or DELETE request, or the JSON body of any other. */
export type Input = Record<string, unknown>;

/** Returns the JSON body of the answer. */
type Answer<Caller> = (input: Input, caller: Caller) => unknown;

export type Access = ReturnType<typeof createAccess>;

/** The three ways in which callers of the REST API identify themselves. */
export function createAccess({ verifyToken, records, keys }: PlatformContext) {
  function workspaceOf({ headers }: Pick<PlatformRequest, "headers">): RecordOf<"Workspace"> {
    const workspaceToken = headers["x-api-key"];
    const [workspace] = typeof workspaceToken === "string" ? records.list("Workspace", { workspaceToken }) : [];
    if (!workspace) throw new RequestError(401, "The x-api-key is not the token of a workspace");
    return workspace;
  }

  return {
    workspaceOf,

    /** With the ID token of a signed-in person. */
    session:
      (answer: Answer<TokenClaims>): Route =>
      async (request) => {
        const claims = await verifyToken(request.headers.authorization);
        return { json: await answer(await inputOf(request), claims) };
      },

    /** With the token of a workspace. Refusals have the form that the page expects from the AI endpoints. */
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

    /** With the key for the only request that is made before anybody is signed in. */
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
