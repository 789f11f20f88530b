/** A public name, kept on purpose. */
export { AppButton as default } from "@kit/buttons/AppButton";
