/** A public name, kept on purpose. */
export { AppAvatar as default } from "@kit/avatars/AppAvatar";
