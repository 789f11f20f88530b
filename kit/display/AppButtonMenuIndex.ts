export { AppButtonMenu as default } from "./AppButtonMenu";
