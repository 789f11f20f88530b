export { AppTextInput as default } from "./AppTextInput";
