export { AppDropDown as default } from "./AppDropDown";
