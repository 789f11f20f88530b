import type { CloudUser } from "@page/session/cloudIdentity";
import { useState } from "react";
import { AuthColumn } from "./AuthColumn";
import type { AuthViewProps } from "./AuthView";
import { NewPasswordForm } from "./NewPasswordForm";
import { ResetCodeForm } from "./ResetCodeForm";

interface ForgotPasswordProps extends AuthViewProps {
  /** A code comes by e-mail. Without it the password is that of a sign-in which asks for a new one. */
  showCode: boolean;
  /** The user of that sign-in. */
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
