import type { CloudUser } from "@page/session/cloudIdentity";
import { useState } from "react";
import { AuthColumn } from "./AuthColumn";
import type { AuthViewProps } from "./AuthView";
import { NewPasswordForm } from "./NewPasswordForm";
import { ResetCodeForm } from "./ResetCodeForm";

interface ForgotPasswordProps extends AuthViewProps {
  /** True when the user has forgotten the password and needs a code. False when a sign-in demands a new password. */
  showCode: boolean;
  /** The user whose sign-in asks for a new password. */
  user?: CloudUser;
}

/** Sets a new password. */
export function ForgotPassword({ showCode, user, toggleAuthType }: ForgotPasswordProps) {
  const [email, setEmail] = useState<string>();
  return (
    <AuthColumn key={email}>
      {showCode && email === undefined ? (
        <ResetCodeForm onCodeSent={setEmail} />
      ) : (
        <NewPasswordForm email={email} user={user} onPasswordChanged={() => toggleAuthType("showSignIn")} />
      )}
    </AuthColumn>
  );
}
