/** A public name, kept on purpose. */
export { AppSwitch as default } from "@kit/fields/AppSwitch";
