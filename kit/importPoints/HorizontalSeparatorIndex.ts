/** A public name, kept on purpose. */
export { HorizontalSeparator as default } from "@kit/layout/HorizontalSeparator";
