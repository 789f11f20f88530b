export { AppTextInput as default } from "@kit/fields/text/AppTextInput";
