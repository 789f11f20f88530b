import { AppForm } from "./AppForm";
import { AppSubmitButton, type AppSubmitButtonProps } from "./AppSubmitButton";

const SubmitButton = (props: AppSubmitButtonProps) => (
  <AppForm initialValues={{}} onSubmit={console.log}>
    <AppSubmitButton title="Save" {...props} />
  </AppForm>
);

export const Unchanged = () => <SubmitButton />;
export const EnabledOnFilled = () => <SubmitButton isEnabledOnFilled />;
export const Disabled = () => <SubmitButton isEnabledOnFilled isDisabled />;
export const Deletion = () => <SubmitButton isEnabledOnFilled isDeletion backgroundColor="transparent" />;
