import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { Auth } from "@page/session/Auth";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { authenticatorCode } from "@platform/identity/authenticator";
import { fireEvent, render, screen } from "@testing-library/react";
import { StrictMode, useState } from "react";
import { expect, it, vi } from "vitest";
import { provisioningAddress } from "./authenticator";
import { MFASetup } from "./MFASetup";

/** Uses a new account, because the second factor would disturb other tests with the seeded people. */
async function signInSomebodyNew() {
  const email = `setup-${Date.now()}@northwind.example`;
  const password = "Velquora-1";
  await Auth.signOut();
  await Auth.signUp({ username: email, password, attributes: { email } });
  const mailbox = await fetch(`https://${EnvironmentConfig.aws_cognito_domain}/mailbox/letters`);
  const { letters } = (await mailbox.json()) as { letters: { to: string; code: string }[] };
  await Auth.confirmSignUp(email, letters.find(({ to }) => to === email)?.code ?? "");
  await Auth.signIn(email, password);
}

function Profile({ onMFASetupComplete }: { onMFASetupComplete(isSuccessful: boolean): void }) {
  const [isBusy, setIsBusy] = useState(false);
  return (
    <MFASetup
      isAsyncProcessInProgress={isBusy}
      setIsAsyncProcessInProgress={setIsBusy}
      onMFASetupComplete={onMFASetupComplete}
    />
  );
}

it("shows the one secret that counts, and takes its codes only", async () => {
  await signInSomebodyNew();
  const onMFASetupComplete = vi.fn();
  render(
    <StrictMode>
      <ToastProvider>
        <Profile onMFASetupComplete={onMFASetupComplete} />
      </ToastProvider>
    </StrictMode>,
  );
  const enter = async (code: string) => {
    fireEvent.change(screen.getByLabelText("totp-code"), { target: { value: code } });
    const button = screen.getByLabelText<HTMLButtonElement>("verify-totp-button");
    await vi.waitFor(() => expect(button.disabled).toBe(false));
    fireEvent.click(button);
  };
  expect((await screen.findByAltText("QR code for the authenticator app")).getAttribute("src")).toMatch(/^data:image/);

  await enter("000000");
  await screen.findByText("Invalid authenticator code. Please try again. Code mismatch");
  expect(onMFASetupComplete).not.toHaveBeenCalled();

  await enter(authenticatorCode(screen.getByText(/^[A-Z2-7]{32}$/).textContent ?? ""));
  await vi.waitFor(() => expect(onMFASetupComplete).toHaveBeenCalledWith(true));
  expect(await Auth.getPreferredMFA()).toBe("SOFTWARE_TOKEN_MFA");
});

it("writes the account as authenticator apps read it", () => {
  expect(provisioningAddress({ secret: "ABC234", email: "mia+work@northwind.example" })).toBe(
    "otpauth://totp/Velquora:mia%2Bwork%40northwind.example?secret=ABC234&issuer=Velquora",
  );
});
