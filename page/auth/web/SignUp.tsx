import { HostConfig } from "@page/session/EnvironmentConfig";
import { useState } from "react";
import { AuthColumn } from "./AuthColumn";
import { ConfirmationForm } from "./ConfirmationForm";
import { readConfirmationLink, readReferralCode } from "./confirmationLink";
import { SignUpForm } from "./SignUpForm";
import { useAddress } from "./useAddress";
import { useFlag } from "./useFlag";

type Stage = "signUp" | "confirmation" | "confirmationWithEmail";

/** Creates an account: asks for the user's data, then for the code that was sent to the user's address. */
export function SignUp() {
  const [stage, setStage] = useState<Stage>("signUp");
  const [confirmationEmail, setConfirmationEmail] = useState<string>();
  const [referralCode, setReferralCode] = useState("");
  // These flags outlive the forms, so that a request can't be sent twice by leaving a form and coming back.
  const isSigningUp = useFlag();
  const isConfirming = useFlag();

  useAddress((address) => {
    if (address.includes("code_confirmation")) {
      setStage("confirmation");
      setConfirmationEmail(readConfirmationLink(address, HostConfig.CONFIRMATION_LINK_KEY));
    }
    setReferralCode((code) => readReferralCode(address) ?? code);
  });

  return (
    <AuthColumn key={stage}>
      {stage === "signUp" ? (
        <SignUpForm
          isSigningUp={isSigningUp}
          referralCode={referralCode}
          onSignedUp={(email) => {
            setConfirmationEmail(email);
            setStage("confirmation");
          }}
          onHasCode={() => setStage("confirmationWithEmail")}
        />
      ) : (
        <ConfirmationForm
          isConfirming={isConfirming}
          knownEmail={confirmationEmail}
          asksForEmail={stage === "confirmationWithEmail"}
          onBack={() => setStage("signUp")}
        />
      )}
    </AuthColumn>
  );
}
