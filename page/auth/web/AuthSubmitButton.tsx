import { AppSubmitButton, type AppSubmitButtonProps } from "@kit/forms/AppSubmitButton";

/** The one main button of a view with a form. */
export const AuthSubmitButton = (props: AppSubmitButtonProps) => (
  <AppSubmitButton
    is_secondary
    backgroundColor="var(--primary)"
    style={{ height: 35, minWidth: 200 }}
    wrapperStyle={{ alignSelf: "center", marginTop: 10 }}
    {...props}
  />
);
