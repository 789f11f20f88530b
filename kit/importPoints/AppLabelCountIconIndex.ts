export { AppLabelCountIcon as default } from "@kit/records/AppLabelCountIcon";
