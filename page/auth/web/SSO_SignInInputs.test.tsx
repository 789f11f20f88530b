/*
 * Renders the single sign-on form with a lookup that answers with a network problem and submits an
 * address. The original error's message has to appear on the screen, while the callback for a
 * missing service stays uncalled.
 */
import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { SSO_SignInInputs } from "./SSO_SignInInputs";

it("blames the connection, not the user's domain, when the lookup of the sign-in service fails", async () => {
  const onProviderNotFound = vi.fn();
  const originalError = new Error("Failed to fetch");
  render(
    <ToastProvider>
      <SSO_SignInInputs
        getSSOproviderName={async () => ({ ok: false, data: null, problem: "network", originalError })}
        onProviderNotFound={onProviderNotFound}
        toggleAuthType={() => {}}
        isAsyncProcessInProgress={false}
        setIsAsyncProcessInProgress={() => {}}
      />
    </ToastProvider>,
  );
  fireEvent.change(screen.getByPlaceholderText("Enter your work email"), {
    target: { value: "ada@northwind.example" },
  });
  fireEvent.click(screen.getByText("Sign in with SSO"));
  // The submission runs asynchronously. Without this wait, the check below would pass before the
  // lookup has answered.
  await screen.findByText(/Failed to fetch/);
  expect(onProviderNotFound).not.toHaveBeenCalled();
});
