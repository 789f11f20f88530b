/** A public name, kept on purpose. */
export { AppDropDown as default } from "@kit/fields/choice/AppDropDown";
