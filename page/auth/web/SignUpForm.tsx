/*
 * Collects the data of a new account and sends it to Auth.signUp. The parent owns the isSigningUp
 * flag and learns of a success through onSignedUp, which receives the address. The password is
 * also kept in state here, because the strength indicator has to follow it while it is being
 * typed.
 */
import { AppForm } from "@kit/forms/AppForm";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import type { ObservableValue } from "@kit/foundation/ObservableValue";
import { AppText } from "@kit/text/AppText";
import { Auth } from "@page/session/Auth";
import { useMemo, useState } from "react";
import { HereLine } from "./AuthColumn";
import { AuthSubmitButton } from "./AuthSubmitButton";
import { emailField, passwordField } from "./authFields";
import { loginSchema } from "./authSchemas";
import { PasswordStrengthIndicator } from "./PasswordStrengthIndicator";
import { useAuthToast } from "./useAuthToast";

interface SignUpFormProps {
  /**
   * Reads the flag when called without an argument and sets it when called with one.
   */
  isSigningUp: ObservableValue<boolean>;
  referralCode: string;
  onSignedUp(email: string): void;
  onHasCode(): void;
}

export function SignUpForm({ isSigningUp, referralCode, onSignedUp, onHasCode }: SignUpFormProps) {
  const toast = useAuthToast();
  const [password, setPassword] = useState("");
  // The form is reset whenever it gets another object.
  const initialValues = useMemo(() => ({ email: "", password: "", referralCode }), [referralCode]);

  // The flag is read and raised before the first await, so a second submission that arrives before
  // the button is drawn as disabled only gets the warning.
  async function signUp({ email, password, referralCode }: typeof initialValues) {
    if (isSigningUp()) return toast.show("warning", "SignUpInProgressCaption");
    isSigningUp(true);
    try {
      const code = referralCode.trim().toUpperCase();
      // The input " ab12 " is sent as "AB12". Blanks alone give an empty code, and spreading that
      // adds no key, so the attribute is left out instead of being sent empty.
      const attributes = { email, ...(code && { "custom:referralCode": code }) };
      await Auth.signUp({ username: email, password, attributes });
      toast.show("success", "SignUpCaption");
      onSignedUp(email);
    } catch (error) {
      toast.showFailure("SignUpFailedCaption", error);
      // Lowered only after a failure, to allow another attempt. After a success it stays raised,
      // so coming back to this form can't send a second request.
      isSigningUp(false);
    }
  }

  return (
    <>
      <AppText fontWeight="bold" color="var(--mediumGrey)">
        welcomeMessage
      </AppText>
      <AppForm
        isSentByEnter
        initialValues={initialValues}
        enableReinitialize
        validationSchema={loginSchema}
        onSubmit={signUp}
      >
        <AppFormField {...emailField} />
        <AppFormField {...passwordField} autoComplete="new-password" onChange={setPassword} />
        <PasswordStrengthIndicator password={password} />
        <AuthSubmitButton title="Sign up" isDisabled={isSigningUp()} />
      </AppForm>
      <HereLine end="to enter the confirmation code" onPress={onHasCode} />
    </>
  );
}
