/** A public name, kept on purpose. */
export { AppForms as default } from "./AppForms";
