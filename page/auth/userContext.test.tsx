import { signInAs } from "@page/data/testing/signInAs";
import { seededPeople } from "@platform/seed/people";
import { act, renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import { UserProvider, useUser } from "./userContext";

const subjectOf = (email: string) => seededPeople.find((person) => person.email === email)?.sub;

it("keeps a person's record when the sign-in is read again, and nothing of it for another person", async () => {
  await signInAs("mia");
  const { result } = renderHook(useUser, { wrapper: UserProvider });
  expect(result.current).toMatchObject({ user: { userNickname: "" }, isIncognito: null });
  await act(() => result.current.fetchUser());
  const signIn = { username: subjectOf("mia@northwind.example"), user_email: "mia@northwind.example" };
  expect(result.current.user).toMatchObject({ ...signIn, user_email_verified: true });
  expect(result.current.user).not.toHaveProperty("userNickname");
  expect(localStorage.getItem("localRecordsOwner")).toBe(signIn.username);

  const record = { id: "U1", username: "Mia Okafor", cognitoUsername: signIn.username, theme: "dark" };
  act(() => result.current.updateUser((newest) => ({ ...newest, ...record })));
  const merged = result.current.user;
  await act(() => result.current.fetchUser());
  expect(result.current.user).toBe(merged);

  // Without this, the page would try to delete Mia's local records, and there are none in this test.
  localStorage.removeItem("localRecordsOwner");
  await signInAs("olivia");
  await act(() => result.current.fetchUser());
  expect(result.current.user.username).toBe(subjectOf("olivia@northwind.example"));
  expect(result.current.user).not.toHaveProperty("id");
  expect(result.current.user).not.toHaveProperty("theme");
});
