export { AppIcon } from "@kit/text/AppIcon";
export { AppText } from "@kit/text/AppText";
