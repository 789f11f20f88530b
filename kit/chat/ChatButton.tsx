/*
 * Draws a secondary `AppButton` at the height its caller gives, with the label white while
 * disabled and black otherwise. The rest of the props pass through unchanged.
 */
import { AppButton, type AppButtonProps } from "@kit/buttons/AppButton";

export interface ChatButtonProps extends Pick<AppButtonProps, "title" | "onPress" | "isDisabled"> {
  height: number;
}

/** The next step that a message offers. */
export const ChatButton = ({ height, ...rest }: ChatButtonProps) => (
  <AppButton
    is_secondary
    backgroundColor="var(--primary)"
    fontColor={rest.isDisabled ? "var(--white)" : "var(--black)"}
    style={{ height, minWidth: 150, margin: 0 }}
    wrapperStyle={{ width: "fit-content" }}
    {...rest}
  />
);
