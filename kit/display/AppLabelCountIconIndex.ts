export { AppLabelCountIcon as default } from "./AppLabelCountIcon";
