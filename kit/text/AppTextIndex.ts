export { AppIcon } from "./AppIcon";
export { AppText } from "./AppText";
