import { personIsBack } from "@page/session/pagePerson";
import { type AuthSession, getCurrentSession } from "@page/session/session";
import type { ApiResponse, HttpClient, HttpRequest } from "./HttpClient";
import { withQuery } from "./withQuery";

/**
 * Sends one REST request. `isSecure` adds the signed-in user's token. The client then sends it with all later requests
 * too, until `forgetSession` is called.
 */
export async function secureAPI<Data = unknown>(
  client: HttpClient,
  method: HttpRequest["method"],
  url: string,
  params?: Record<string, unknown> | null,
  data?: unknown,
  isSecure = false,
  headers?: Record<string, string> | null,
  session?: AuthSession | null,
  progress?: Pick<HttpRequest, "signal" | "goOn">,
): Promise<ApiResponse<Data>> {
  try {
    if (isSecure) {
      const idToken = (session ?? (await getCurrentSession()))?.idToken?.jwtToken;
      if (!idToken) return signedOutResponse();
      Object.assign(client.standingHeaders, { Authorization: `Bearer ${idToken}`, Accept: "*/*" });
    }
    const response = await client.send<Data>({
      method,
      url: params ? withQuery(url, params) : url,
      headers: { ...(data != null && { "Content-Type": "application/json" }), ...headers },
      body: data == null ? undefined : JSON.stringify(data),
      ...progress,
    });
    if (isSecure) await personIsBack();
    return response;
  } catch (error) {
    console.error("Error in secureAPI", error);
    throw error;
  }
}

const signedOutResponse = (): ApiResponse<never> => ({
  ok: false,
  data: null,
  problem: "signed-out",
  originalError: new Error("User not authenticated or session expired."),
});
