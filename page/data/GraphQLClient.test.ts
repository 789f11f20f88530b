import { signOut } from "@page/session/cloudIdentity";
import { expect, it, vi } from "vitest";
import { follow } from "./follow";
import { makeGraphQLRequest, subscribeGraphQL } from "./GraphQLClient";
import { listAppConfigs } from "./operations/GraphQLQueries";
import { onUpdateChat } from "./operations/GraphQLSubscriptions";
import { signInAs } from "./testing/signInAs";

it("asks in the name of whoever is signed in", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  await signOut();
  const observer = { next: vi.fn(), error: vi.fn() };
  await expect(makeGraphQLRequest({ query: listAppConfigs })).rejects.toThrow("User not authenticated.");
  await expect(subscribeGraphQL({ query: listAppConfigs }, observer)).rejects.toThrow("User not authenticated");

  await signInAs("mia");
  await expect(makeGraphQLRequest({ query: listAppConfigs })).resolves.toMatchObject({
    data: { listAppConfigs: { items: expect.any(Array) } },
  });
  await expect(makeGraphQLRequest({ query: "query { nothing }" })).rejects.toThrow('Cannot query field "nothing"');
});

it("tells a follower of a subscription that does not open, unless it has stopped", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  await signOut();
  const [following, stopped] = [vi.fn(), vi.fn()];
  follow({ query: onUpdateChat }, { next: () => {}, error: stopped })();
  follow({ query: onUpdateChat }, { next: () => {}, error: following });
  await vi.waitFor(() => expect(following).toHaveBeenCalledOnce());
  expect(stopped).not.toHaveBeenCalled();
});
