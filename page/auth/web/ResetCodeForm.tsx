import { AppForm } from "@kit/forms/AppForm";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppText } from "@kit/text/AppText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { Auth } from "@page/session/Auth";
import { AuthSubmitButton } from "./AuthSubmitButton";
import { emailField } from "./authFields";
import { forgotPasswordStage0 } from "./authSchemas";
import { useFlag } from "./useFlag";

const initialValues = { email: "" };

/** Asks for the user's address and sends a code to it that allows a new password. */
export function ResetCodeForm({ onCodeSent }: { onCodeSent(email: string): void }) {
  const toast = useToast();
  const isRequesting = useFlag();

  async function requestCode({ email }: typeof initialValues) {
    if (isRequesting()) return toast.show("passwordChangeRequestInProgressCaption", { type: "warning" });
    isRequesting(true);
    try {
      await Auth.forgotPassword(email);
      onCodeSent(email);
      toast.show("checkInboxCaption", { type: "success" });
    } catch (error) {
      toast.show((error as Error).message, { type: "danger" });
    } finally {
      isRequesting(false);
    }
  }

  return (
    <>
      <AppText color="var(--mediumGrey)">emailRegistrationCaption</AppText>
      <AppForm
        isSentByEnter
        initialValues={initialValues}
        validationSchema={forgotPasswordStage0}
        onSubmit={requestCode}
      >
        <AppFormField {...emailField} />
        <AuthSubmitButton title="Get authorisation code" />
      </AppForm>
    </>
  );
}
