import { afterAll, beforeAll, beforeEach, expect, it } from "vitest";
import { apiClient, foreignHttpClient, forgetSession, KitHttpClient } from "./HttpClient";
import { secureAPI } from "./secureAPI";
import { startServer } from "./testing/startServer";

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.close());
// Another test file may have left a session.
beforeEach(forgetSession);

const session = { idToken: { jwtToken: "id-token" } };

it("sends the query, the body as JSON and the headers of the request", async () => {
  server.answer({ body: '{"status":"Success"}' });
  const query = { text: "a&b=c + 50%", fields: ["id"], none: undefined };
  const response = await secureAPI(KitHttpClient, "POST", `${server.address}/x`, query, { a: 1, b: undefined }, false, {
    "x-api-key": "key",
  });
  expect(response).toMatchObject({ ok: true, status: 200, data: { status: "Success" }, problem: null });
  const [{ url, headers, body }] = server.requests;
  expect(url).toBe("/x?text=a%26b%3Dc%20%2B%2050%25&fields=%5B%22id%22%5D");
  expect(headers).toMatchObject({ "content-type": "application/json", "x-api-key": "key" });
  expect(headers.authorization).toBeUndefined();
  expect(body).toBe('{"a":1}');
});

it("keeps the session with its client until it is forgotten, and from every other host", async () => {
  server.answer({});
  const authorisations = async () => {
    server.requests.length = 0;
    for (const client of [apiClient, KitHttpClient, foreignHttpClient]) {
      await secureAPI(client, "GET", server.address);
    }
    return server.requests.map(({ headers }) => headers.authorization);
  };
  await secureAPI(apiClient, "GET", server.address, null, null, true, null, session);
  expect(await authorisations()).toEqual(["Bearer id-token", undefined, undefined]);
  forgetSession();
  expect(await authorisations()).toEqual([undefined, undefined, undefined]);
});

it("sends nothing in the name of a user who is signed out", async () => {
  server.answer({});
  const signedOut = { idToken: { jwtToken: null } };
  const response = await secureAPI(apiClient, "GET", server.address, null, null, true, null, signedOut);
  expect(response).toMatchObject({ ok: false, data: null, problem: "signed-out" });
  expect(server.requests).toHaveLength(0);
});

it.each([
  { reply: { body: "[1,2]" }, response: { ok: true, data: [1, 2] } },
  { reply: { body: "plain 12" }, response: { ok: true, data: "plain 12" } },
  { reply: { body: "12" }, response: { ok: true, data: "12" } },
  { reply: {}, response: { ok: true, data: null } },
  {
    reply: { status: 403, body: '{"message":"No"}' },
    response: { ok: false, status: 403, data: { message: "No" }, problem: "client-error" },
  },
  { reply: { status: 503 }, response: { ok: false, status: 503, data: null, problem: "server-error" } },
])("gives the answer $reply as $response", async ({ reply, response }) => {
  server.answer(reply);
  await expect(secureAPI(KitHttpClient, "GET", server.address)).resolves.toMatchObject(response);
});

it("gives a lost connection as a failed answer", async () => {
  const gone = await startServer();
  gone.close();
  const response = await secureAPI(KitHttpClient, "GET", gone.address);
  expect(response).toMatchObject({ ok: false, data: null, problem: "network" });
  expect(response.status).toBeUndefined();
  expect(response.originalError?.message).toBeTruthy();
});
