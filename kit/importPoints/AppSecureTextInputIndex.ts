export { AppSecureTextInput as default } from "@kit/fields/text/AppSecureTextInput";
