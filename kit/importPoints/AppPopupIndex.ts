/** A public name, kept on purpose. */
export { AppPopup as default } from "@kit/windows/AppPopup";
