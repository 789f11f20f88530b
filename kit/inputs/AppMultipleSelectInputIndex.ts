export { AppMultipleSelectInput as default } from "./AppMultipleSelectInput";
