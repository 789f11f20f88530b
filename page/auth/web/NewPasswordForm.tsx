import { AppForm } from "@kit/forms/AppForm";
import { AppFormCodeInput } from "@kit/forms/fields/AppFormCodeInput";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppText } from "@kit/text/AppText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { Auth } from "@page/session/Auth";
import type { CloudUser } from "@page/session/cloudIdentity";
import { AuthSubmitButton } from "./AuthSubmitButton";
import { passwordField } from "./authFields";
import { forgotPasswordStage1 } from "./authSchemas";
import { useFlag } from "./useFlag";

interface NewPasswordFormProps {
  /** The address to which a code was sent. Without an address, the new password completes the sign-in of `user`. */
  email?: string;
  user?: CloudUser;
  onPasswordChanged(): void;
}

const initialValues = { authorizationCode: "", password: "", passwordConfirmation: "" };
/** The form's schema always demands a code. This one satisfies it when there is no field for it, and is never sent. */
const valuesWithoutCode = { ...initialValues, authorizationCode: "000000" };

export function NewPasswordForm({ email, user, onPasswordChanged }: NewPasswordFormProps) {
  const toast = useToast();
  const isChanging = useFlag();
  const hasCode = email !== undefined;

  async function changePassword({ authorizationCode, password }: typeof initialValues) {
    if (isChanging()) return toast.show("passwordChangeCaption", { type: "warning" });
    isChanging(true);
    try {
      if (hasCode) await Auth.forgotPasswordSubmit(email, authorizationCode, password);
      else await Auth.completeNewPassword(user, password);
      toast.show("passwordChangedCaption", { type: "success" });
      onPasswordChanged();
    } catch (error) {
      console.error("The password could not be changed:", error);
      toast.show("passwordChangeFailedCaption", { type: "danger" });
    } finally {
      isChanging(false);
    }
  }

  return (
    <>
      <AppText color="var(--mediumGrey)">{hasCode ? "insertCodeAndPasswordCaption" : "insertPasswordCaption"}</AppText>
      <AppForm
        isSentByEnter
        initialValues={hasCode ? initialValues : valuesWithoutCode}
        validationSchema={forgotPasswordStage1}
        onSubmit={changePassword}
      >
        {hasCode && <AppFormCodeInput name="authorizationCode" />}
        <AppFormField {...passwordField} placeholder="New Password" autoComplete="new-password" />
        <AppFormField
          {...passwordField}
          name="passwordConfirmation"
          placeholder="Confirm Password"
          accessibilityLabel="password-confirmation"
          autoComplete="new-password"
        />
        <AuthSubmitButton title="Reset Password" isDisabled={isChanging()} />
      </AppForm>
    </>
  );
}
