/** A public name, kept on purpose. */
export { AppModal as default } from "@kit/windows/modal/AppModal";
