/** A public name, kept on purpose. */
export { AppMultipleSelectInput as default } from "@kit/fields/choice/AppMultipleSelectInput";
