import { AppForm } from "@kit/forms/AppForm";
import { Assets } from "@kit/foundation/Assets";
import { ThemedSubmitButton, type ThemedSubmitButtonProps } from "./ThemedSubmitButton";

const InForm = (props: ThemedSubmitButtonProps) => (
  <AppForm initialValues={{}} onSubmit={() => {}}>
    <ThemedSubmitButton {...props} />
  </AppForm>
);

export const Ready = () => <InForm title="Create workspace" isEnabledOnFilled />;
export const Unchanged = () => <InForm title="Create workspace" />;
export const Secondary = () => <InForm title="Skip" isSecondary isEnabledOnFilled />;
export const WithIcon = () => <InForm title="Invite" awesomeIcon={Assets.icons.plus} isEnabledOnFilled />;
