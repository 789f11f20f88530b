export { AppDropDown as default } from "@kit/fields/choice/AppDropDown";
