import { AppForm } from "@kit/forms/AppForm";
import { AppFormCodeInput } from "@kit/forms/fields/AppFormCodeInput";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import type { ObservableValue } from "@kit/foundation/ObservableValue";
import { AppText } from "@kit/text/AppText";
import { Auth } from "@page/session/Auth";
import { useState } from "react";
import { AuthLink, HereLine } from "./AuthColumn";
import { AuthSubmitButton } from "./AuthSubmitButton";
import { emailField } from "./authFields";
import { signUpConfirmationSchema } from "./authSchemas";
import { useAuthToast } from "./useAuthToast";

interface ConfirmationFormProps {
  isConfirming: ObservableValue<boolean>;
  /** The address from the sign-up or from the confirmation link. An address that is typed here takes precedence. */
  knownEmail?: string;
  asksForEmail: boolean;
  onBack(): void;
}

const initialValues = { authCode: "" };
const startPageDelayMs = 1000;

export function ConfirmationForm({ isConfirming, knownEmail = "", asksForEmail, onBack }: ConfirmationFormProps) {
  const toast = useAuthToast();
  const [typedEmail, setTypedEmail] = useState("");
  const email = (asksForEmail && typedEmail) || knownEmail;

  async function confirm({ authCode }: typeof initialValues) {
    if (isConfirming()) return toast.show("warning", "SignUpInProgressCaption");
    isConfirming(true);
    try {
      await Auth.confirmSignUp(email, authCode);
      toast.show("success", "SignUpSuccessCaption");
      setTimeout(() => location.assign("/"), startPageDelayMs);
    } catch (error) {
      toast.showFailure("SignUpFailedCaption", error);
      isConfirming(false);
    }
  }

  async function resendCode() {
    try {
      await Auth.resendSignUp(email);
      toast.show("success", "SignUpEmailResentCaption");
    } catch (error) {
      console.error("The confirmation code could not be sent again:", error);
      toast.show("danger", "SignUpEmailResentErrorCaption");
    }
  }

  return (
    <>
      <AppText color="var(--mediumGrey)">insertCodeCaption</AppText>
      <AppForm
        isSentByEnter
        initialValues={initialValues}
        validationSchema={signUpConfirmationSchema}
        onSubmit={confirm}
      >
        {asksForEmail && <AppFormField {...emailField} onChange={setTypedEmail} />}
        <AppFormCodeInput name="authCode" />
        <AuthSubmitButton title="Confirm Sign Up" isDisabled={isConfirming()} />
      </AppForm>
      <AuthLink onPress={resendCode}>Resend the confirmation code</AuthLink>
      <HereLine end="to go back to signup form" onPress={onBack} />
    </>
  );
}
