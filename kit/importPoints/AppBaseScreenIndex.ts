/** A public name, kept on purpose. */
export { AppBaseScreen as default } from "@kit/layout/AppBaseScreen";
