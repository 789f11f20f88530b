export { AppModal as default } from "./AppModal";
