export { AppMultipleSelectInput as default } from "@kit/fields/choice/AppMultipleSelectInput";
