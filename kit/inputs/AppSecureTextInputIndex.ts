export { AppSecureTextInput as default } from "./AppSecureTextInput";
