/** A public name, kept on purpose. */
export { AppPlaceholderView as default } from "@kit/waiting/AppPlaceholderView";
