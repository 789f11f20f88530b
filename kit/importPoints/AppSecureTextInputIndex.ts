/** A public name, kept on purpose. */
export { AppSecureTextInput as default } from "@kit/fields/text/AppSecureTextInput";
