import { Auth } from "@page/session/Auth";
import type { CloudSession } from "@page/session/cloudIdentity";
import { troubles } from "@page/session/troubles";
import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { useAuth } from "./useAuth";

it("shows the sign-in to whoever is signed out, and not for want of an answer", async () => {
  const session = { idToken: { jwtToken: "token", payload: { sub: "mia" } } } as CloudSession;
  const currentSession = vi.spyOn(Auth, "currentSession").mockRejectedValueOnce(new Error("Network error"));
  currentSession.mockResolvedValue(session);
  const { result } = renderHook(() => useAuth());
  await expect.poll(troubles).toEqual(["The sign-in service can't be reached."]);
  expect(result.current.currentView).toBe("initializing");
  await act(async () => void dispatchEvent(new Event("online")));
  await expect.poll(() => result.current.currentView).toBe("mainNav");
  expect(troubles()).toEqual([]);

  currentSession.mockRejectedValue(new Error("No current user"));
  const signedOut = renderHook(() => useAuth());
  await expect.poll(() => signedOut.result.current.currentView).toBe("auth");
});
