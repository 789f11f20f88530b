/*
 * Draws the ways to sign in and sends each press in one of two directions. The e-mail, Microsoft
 * and sign-up entries only switch the view through toggleAuthType, while Google, Apple and
 * Facebook hand over to Auth.federatedSignIn. An address that contains google_signup starts the
 * Google path without a press. When a federated sign-in can't start, signInWith logs the error,
 * lowers the progress flag and shows a toast.
 */
import { AppButton, type AppButtonProps } from "@kit/buttons/AppButton";
import { Assets } from "@kit/foundation/Assets";
import { HorizontalSeparator } from "@kit/layout/HorizontalSeparator";
import { AppText } from "@kit/text/AppText";
import { Auth } from "@page/session/Auth";
import type { ComponentType } from "react";
import { AuthColumn, AuthLines, AuthLink } from "./AuthColumn";
import type { AuthViewProps } from "./AuthView";
import css from "./SignIn.module.css";
import { useAddress } from "./useAddress";
import { useAuthToast } from "./useAuthToast";

/**
 * A provider's button is absent unless its flag is set. The icons of Google, Apple and Facebook
 * fall back to Assets.social, whereas iconMicrosoft and iconSignIn have no default.
 */
export interface SignInOptions {
  isSignInWithGoogleEnabled?: boolean;
  /** Offers single sign-on with an e-mail address of the user's company. */
  isSSOwithAzureAD?: boolean;
  isSignInWithAppleEnabled?: boolean;
  isSignInWithFacebookEnabled?: boolean;
  iconSignIn?: string;
  iconGoogle?: string;
  iconMicrosoft?: string;
  iconApple?: string;
  iconFacebook?: string;
  /**
   * Replaces AppButton for the providers' buttons. The plain "Sign in" button stays an AppButton.
   */
  AuthButton?: ComponentType<AppButtonProps>;
  /** Called with true when the page is about to leave for another sign-in service, and with false if that fails. */
  setFederatedSignInProgress?(isInProgress: boolean): void;
}

const size = { height: 35, minWidth: 218 };
const whiteButton = {
  is_secondary: true,
  backgroundColor: "var(--white)",
  fontColor: "var(--true_black)",
  borderColor: "var(--border_color)",
  iconStyle: { width: 16, height: 16, marginLeft: 0 },
  style: size,
};

/** The first view, which lists the ways to sign in. */
export function SignIn({
  toggleAuthType,
  isSignInWithGoogleEnabled,
  isSSOwithAzureAD,
  isSignInWithAppleEnabled,
  isSignInWithFacebookEnabled,
  iconSignIn,
  iconGoogle = Assets.social.google,
  iconMicrosoft,
  iconApple = Assets.social.apple,
  iconFacebook = Assets.social.facebook,
  AuthButton = AppButton,
  setFederatedSignInProgress,
}: SignInOptions & AuthViewProps) {
  const toast = useAuthToast();

  // Catches its own failures, so that callers may drop the promise, as signInWithGoogle does.
  // After a success the progress flag is left as it is.
  async function signInWith(provider: string) {
    try {
      await Auth.federatedSignIn(provider);
    } catch (error) {
      console.error(`The sign-in with ${provider} could not start:`, error);
      setFederatedSignInProgress?.(false);
      toast.showFailure("SignInFailedCaption", error);
    }
  }

  // Raises the flag before the request starts, so that the parent knows about the departure while
  // federatedSignIn is still pending.
  function signInWithGoogle() {
    setFederatedSignInProgress?.(true);
    void signInWith("Google");
  }

  // An address ending in "/google_signup/?ref=a" is shortened to "/?ref=a", so its parameters
  // survive. The replacement has to come before the sign-in, which may leave the page. If the page
  // is drawn again, the shortened address is read too and stops at the first check.
  useAddress((address) => {
    if (!address.includes("google_signup")) return;
    // Otherwise people who come back with the browser's Back would be sent to Google again.
    history.replaceState(history.state, "", address.replace(/google_signup\/?/, ""));
    signInWithGoogle();
  });

  return (
    <AuthColumn>
      <AppText preventTranslation className={css.tagline} fontWeight="bold" color="var(--mediumGrey)">
        Create AI agents for your organisation, privately and securely.
      </AppText>
      <div className={css.options}>
        <AppButton
          title="Sign in"
          accessibilityLabel="sign-in-init-button"
          is_secondary
          backgroundColor="var(--primary)"
          icon={iconSignIn}
          style={size}
          onPress={() => toggleAuthType("showSignInInputs")}
        />
        <HorizontalSeparator text="or" separatorContainer={{ margin: "5px 0" }} />
        {isSignInWithGoogleEnabled && (
          <AuthButton {...whiteButton} title="Sign in with Google  " icon={iconGoogle} onPress={signInWithGoogle} />
        )}
        {isSSOwithAzureAD && (
          <AuthButton
            {...whiteButton}
            title="Sign in with Microsoft"
            icon={iconMicrosoft}
            onPress={() => toggleAuthType("showSSO_SignInInputs")}
          />
        )}
        {isSignInWithAppleEnabled && (
          <AuthButton
            title="Sign in with Apple"
            icon={iconApple}
            backgroundColor="var(--true_black)"
            fontColor="var(--white)"
            onPress={() => signInWith("SignInWithApple")}
          />
        )}
        {isSignInWithFacebookEnabled && (
          <AuthButton
            title="Sign in with Facebook"
            icon={iconFacebook}
            backgroundColor="#39579A"
            fontColor="var(--white)"
            onPress={() => signInWith("Facebook")}
          />
        )}
      </div>
      <AuthLines>
        <AppText color="var(--mediumGrey)">notRegisteredYet</AppText>
        <AuthLink onPress={() => toggleAuthType("showSignUp")}>Please click here to sign up</AuthLink>
      </AuthLines>
    </AuthColumn>
  );
}
