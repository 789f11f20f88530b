import { AppSubmitButton, type AppSubmitButtonProps } from "@kit/forms/AppSubmitButton";

/** The button that submits a form of the sign-in. */
export const AuthSubmitButton = (props: AppSubmitButtonProps) => (
  <AppSubmitButton
    is_secondary
    backgroundColor="var(--primary)"
    style={{ height: 35, minWidth: 200 }}
    wrapperStyle={{ alignSelf: "center", marginTop: 10 }}
    {...props}
  />
);
