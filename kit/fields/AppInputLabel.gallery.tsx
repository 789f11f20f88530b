/*
 * Draws the caption plain, with the asterisk, with a normal weight and with its own margin, and
 * then squeezes a long mandatory one into 200 pixels.
 */
import { AppInputLabel } from "./AppInputLabel";

export const States = () => (
  <>
    <AppInputLabel label="Name" />
    <AppInputLabel label="Name" isMandatory />
    <AppInputLabel label="Name" isMandatory fontWeight="normal" />
    <AppInputLabel label="Name" autoMargin />
  </>
);
export const LongText = () => (
  <div style={{ width: 200 }}>
    <AppInputLabel
      label="A caption that needs more than the two lines which it is given, so that it ends there"
      isMandatory
    />
  </div>
);
