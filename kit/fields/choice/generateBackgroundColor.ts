/** The theme token for the background of a card. */
export function generateBackgroundColor(isSelected: boolean, disabled: boolean) {
  if (isSelected) return disabled ? "start_base_button_colour_opaque" : "primary";
  return disabled ? "darkGrey" : "lightGrey";
}
