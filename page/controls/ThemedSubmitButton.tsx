import { AppSubmitButton, type AppSubmitButtonProps } from "@kit/forms/AppSubmitButton";
import { pageButtonLook } from "./pageButtonLook";

export interface ThemedSubmitButtonProps extends AppSubmitButtonProps {
  isSecondary?: boolean;
}

/** The submit button of the onboarding forms. */
export function ThemedSubmitButton({ isDeletion = false, isSecondary = false, ...rest }: ThemedSubmitButtonProps) {
  const isQuiet = isDeletion || isSecondary;
  return (
    <AppSubmitButton
      awesomeIconColor="var(--white)"
      backgroundColor={isQuiet ? "var(--secondary_button_background_colour)" : "var(--primary)"}
      {...rest}
      {...pageButtonLook({
        ...rest,
        hasIcon: Boolean(rest.awesomeIcon),
        wrapperStyle: { alignSelf: "center", ...rest.wrapperStyle },
      })}
    />
  );
}
