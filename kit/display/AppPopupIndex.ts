export { AppPopup as default } from "./AppPopup";
