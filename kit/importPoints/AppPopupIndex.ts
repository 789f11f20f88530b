export { AppPopup as default } from "@kit/windows/AppPopup";
