import type { CloudUser } from "@page/session/cloudIdentity";
import type { AuthView, AuthViewProps, ProcessProps, SignInHandler } from "./AuthView";
import { ForgotPassword } from "./ForgotPassword";
import { MFASetup } from "./MFASetup";
import { MFAVerification } from "./MFAVerification";
import { SignIn, type SignInOptions } from "./SignIn";
import { SignInInputs } from "./SignInInputs";
import { SignUp } from "./SignUp";
import { type SingleSignOnOptions, SSO_SignInInputs } from "./SSO_SignInInputs";

/** The options that the frame passes on to its views unchanged. */
export interface BaseContentOptions extends SignInOptions, SingleSignOnOptions {
  onSignIn?: SignInHandler;
  /** Without it, the views for authenticator apps stay empty. */
  enableMFA?: boolean;
}

interface BaseContentSectionProps extends BaseContentOptions, AuthViewProps, ProcessProps {
  view: AuthView;
  user?: CloudUser;
  setUser(user: CloudUser): void;
}

/** The current view. */
export function BaseContentSection({ view, enableMFA = false, ...props }: BaseContentSectionProps) {
  const { toggleAuthType, isAsyncProcessInProgress, setIsAsyncProcessInProgress, user, setUser, onSignIn } = props;
  const process = { isAsyncProcessInProgress, setIsAsyncProcessInProgress };
  const showOptions = () => toggleAuthType("showSignIn");
  switch (view) {
    case "showSignIn":
      return <SignIn {...props} />;
    case "showSignInInputs":
      return <SignInInputs {...process} onSignIn={onSignIn} toggleAuthType={toggleAuthType} setUser={setUser} />;
    case "showSSO_SignInInputs":
      return <SSO_SignInInputs {...props} />;
    case "showSignUp":
      return <SignUp />;
    case "showForgotPassword":
    case "showForgotPasswordNoCode":
      return (
        <ForgotPassword
          // The two variants must not share what was typed.
          key={view}
          showCode={view === "showForgotPassword"}
          user={user}
          toggleAuthType={toggleAuthType}
        />
      );
    case "showMFAVerification":
      return (
        enableMFA && <MFAVerification {...process} onSignIn={onSignIn} toggleAuthType={toggleAuthType} user={user} />
      );
    case "showMFASetup":
      return (
        enableMFA && (
          <MFASetup {...process} onMFASetupComplete={(isDone) => isDone && showOptions()} onCancel={showOptions} />
        )
      );
  }
}
