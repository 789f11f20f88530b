/** A public name, kept on purpose. */
export { AppButtonMenu as default } from "@kit/buttons/AppButtonMenu";
