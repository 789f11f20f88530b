/** A public name, kept on purpose. */
export { AppTextInput as default } from "@kit/fields/text/AppTextInput";
