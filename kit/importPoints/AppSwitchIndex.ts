export { AppSwitch as default } from "@kit/fields/AppSwitch";
