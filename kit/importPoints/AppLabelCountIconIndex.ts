/** A public name, kept on purpose. */
export { AppLabelCountIcon as default } from "@kit/records/AppLabelCountIcon";
