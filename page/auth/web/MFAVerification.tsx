import { AppForm } from "@kit/forms/AppForm";
import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { AppText } from "@kit/text/AppText";
import { Auth } from "@page/session/Auth";
import type { CloudUser } from "@page/session/cloudIdentity";
import { AuthColumn, AuthLink } from "./AuthColumn";
import { AuthenticatorCodeField } from "./AuthenticatorCodeField";
import { AuthSubmitButton } from "./AuthSubmitButton";
import type { AuthViewProps, ProcessProps, SignInHandler, SignInResult } from "./AuthView";
import { mfaVerificationSchema } from "./authSchemas";
import { useAuthToast } from "./useAuthToast";
import { useProcess } from "./useProcess";

interface MFAVerificationProps extends AuthViewProps, ProcessProps {
  /** The user whose sign-in asks for the code. */
  user?: CloudUser;
  onSignIn?: SignInHandler;
}

const initialValues = { mfaCode: "" };

/** Completes a sign-in with a code from the user's authenticator app. */
export function MFAVerification({ user, onSignIn, toggleAuthType, ...process }: MFAVerificationProps) {
  const toast = useAuthToast();
  const runProcess = useProcess(process);
  const isBusy = process.isAsyncProcessInProgress;

  async function verify({ mfaCode }: typeof initialValues) {
    try {
      const result = await (isDesktopShell ? verifyInShell(mfaCode) : Auth.confirmSignIn(user, mfaCode));
      const goesOn = await onSignIn?.(result);
      toast.show("success", "Successfully signed in with MFA");
      if (!goesOn) location.reload();
    } catch (error) {
      toast.showFailure("Invalid authenticator code. Please try again. ", error);
    }
  }

  return (
    <AuthColumn>
      <AppText
        preventTranslation
        fontWeight="bold"
        color="var(--primary)"
        style={{ fontSize: "var(--medium_font_size)" }}
      >
        Two-Factor Authentication
      </AppText>
      <AppText preventTranslation color="var(--mediumGrey)">
        Open your authenticator app (Google Authenticator, Authy, etc.) and enter the 6-digit code to complete sign-in.
      </AppText>
      <AppForm
        isSentByEnter
        initialValues={initialValues}
        validationSchema={mfaVerificationSchema}
        onSubmit={(values) => runProcess(() => verify(values))}
      >
        <AuthenticatorCodeField name="mfaCode" accessibilityLabel="authenticator-code" />
        <AuthSubmitButton
          title={isBusy ? "Verifying..." : "Verify"}
          accessibilityLabel="verify-mfa-button"
          isDisabled={isBusy}
        />
      </AppForm>
      <AppText preventTranslation color="var(--mediumGrey)">
        The code changes every 30 seconds in your authenticator app.
      </AppText>
      <AuthLink color="var(--mediumGrey)" isDisabled={isBusy} onPress={() => toggleAuthType("showSignInInputs")}>
        ← Back to Sign In
      </AuthLink>
    </AuthColumn>
  );
}

/** Lets the desktop process check the code. A right code alone opens no session, so it must not let anybody in. */
async function verifyInShell(code: string): Promise<SignInResult> {
  const answer = await globalThis.desktopBridge?.verifyMfaSignin(code);
  if (!answer?.success) throw new Error(answer?.error ?? "Invalid authenticator code");
  return { authenticated: true };
}
