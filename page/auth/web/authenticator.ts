import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { Auth } from "@page/session/Auth";

/** What an authenticator app needs to make codes. Neither the secret nor anything made from it may be logged. */
export interface AuthenticatorAccount {
  secret: string;
  email: string;
}

/** Makes a new secret. It becomes valid with the first right code. */
export async function createAuthenticatorAccount(): Promise<AuthenticatorAccount> {
  if (isDesktopShell) {
    const answer = await globalThis.desktopBridge?.setupMfaTotp();
    if (!answer?.success) throw new Error(answer?.error ?? "Failed to setup TOTP");
    return { secret: answer.secret ?? "", email: answer.email ?? "" };
  }
  const { username, attributes } = await Auth.currentAuthenticatedUser();
  return { secret: await Auth.setupTOTP(), email: attributes.email ?? username };
}

/** Checks the first code. Resolves to a message for the user. */
export async function confirmAuthenticator(code: string): Promise<string> {
  const words = "Authenticator has been successfully enabled!";
  if (isDesktopShell) {
    const answer = await globalThis.desktopBridge?.verifyMfaTotp(code);
    if (!answer?.success) throw new Error(answer?.error ?? "Invalid authenticator code");
    return answer.message ?? words;
  }
  await Auth.verifyTotpToken(code);
  await Auth.setPreferredMFA("TOTP");
  return words;
}

/** The address that authenticator apps read from the QR code. */
export const provisioningAddress = ({ secret, email }: AuthenticatorAccount) =>
  `otpauth://totp/Velquora:${encodeURIComponent(email)}?secret=${secret}&issuer=Velquora`;

export async function drawQrCode(text: string): Promise<string> {
  const { renderSVG } = await import("uqr");
  return `data:image/svg+xml,${encodeURIComponent(renderSVG(text))}`;
}
