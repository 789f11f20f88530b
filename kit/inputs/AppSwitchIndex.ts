export { AppSwitch as default } from "./AppSwitch";
