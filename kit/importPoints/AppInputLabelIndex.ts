/** A public name, kept on purpose. */
export { AppInputLabel as default } from "@kit/fields/AppInputLabel";
