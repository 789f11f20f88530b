/*
 * Signs a user in with e-mail address and password, and lets the challenge in the answer decide
 * what follows. The submission goes through useProcess, which ignores a second press while signIn
 * is running. A user with one of the two known challenges is handed to the parent and continues in
 * another view. Otherwise the desktop process gets the session, onSignIn runs, and the page is
 * reloaded unless that handler's answer is truthy.
 */
import { AppForm } from "@kit/forms/AppForm";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { AppText } from "@kit/text/AppText";
import { Auth } from "@page/session/Auth";
import type { CloudUser } from "@page/session/cloudIdentity";
import { AuthColumn, AuthLines, HereLine } from "./AuthColumn";
import { AuthSubmitButton } from "./AuthSubmitButton";
import type { AuthViewProps, ProcessProps, SignInHandler } from "./AuthView";
import { emailField, passwordField } from "./authFields";
import { loginSchema } from "./authSchemas";
import { useAuthToast } from "./useAuthToast";
import { useProcess } from "./useProcess";

interface SignInInputsProps extends AuthViewProps, ProcessProps {
  onSignIn?: SignInHandler;
  /** Called with a user who first has to enter a code or a new password. */
  setUser(user: CloudUser): void;
}

const initialValues = { email: "", password: "" };

/** The sign-in with e-mail address and password. */
export function SignInInputs({ onSignIn, toggleAuthType, setUser, ...process }: SignInInputsProps) {
  const toast = useAuthToast();
  const runProcess = useProcess(process);

  async function signIn({ email, password }: typeof initialValues) {
    try {
      const user = await Auth.signIn(email, password);
      // With either of these challenges the sign-in isn't finished yet, so the session isn't
      // handed over and onSignIn isn't called.
      if (user.challengeName === "NEW_PASSWORD_REQUIRED") {
        setUser(user);
        toggleAuthType("showForgotPasswordNoCode");
        toast.show("success", "SignInCaptionChangePassword");
      } else if (user.challengeName === "SOFTWARE_TOKEN_MFA") {
        setUser(user);
        toggleAuthType("showMFAVerification");
        toast.show("info", "Please enter the code from your authenticator app");
      } else {
        // Awaited before the reload, which would end the page while the session is still being
        // read. It catches its own errors, so a failure here doesn't keep onSignIn from running.
        await handOverSession();
        const goesOn = await onSignIn?.(user);
        toast.show("success", "SignInCaption");
        // Without a handler, goesOn is undefined and the page is reloaded.
        if (!goesOn) location.reload();
      }
    } catch (error) {
      // A rejection of onSignIn also ends here, and then neither the success toast nor the reload
      // happens.
      toast.showFailure("SignInFailedCaption", error);
    }
  }

  return (
    <AuthColumn>
      <AppForm
        isSentByEnter
        initialValues={initialValues}
        validationSchema={loginSchema}
        onSubmit={(values) => runProcess(() => signIn(values))}
      >
        <AppFormField {...emailField} />
        <AppFormField {...passwordField} autoComplete="current-password" />
        <AuthSubmitButton
          title="Sign in"
          accessibilityLabel="sign-in-button"
          isDisabled={process.isAsyncProcessInProgress}
        />
      </AppForm>
      <AuthLines>
        <AppText preventTranslation>Forgot your password?</AppText>
        <HereLine
          end="to recover your password"
          isDisabled={process.isAsyncProcessInProgress}
          onPress={() => toggleAuthType("showForgotPassword")}
        />
      </AuthLines>
    </AuthColumn>
  );
}

/** Lets the desktop process store the web session. When this fails, the user is signed in nevertheless. */
async function handOverSession() {
  if (!isDesktopShell) return;
  try {
    // When the bridge or its storeTokens is missing, the argument isn't evaluated either, so the
    // session isn't even requested.
    globalThis.desktopBridge?.storeTokens?.(await Auth.currentSession());
  } catch (error) {
    console.error("The session could not be handed to the desktop process:", error);
  }
}
