/** A public name, kept on purpose. */
export { AppAvatarList as default } from "@kit/avatars/AppAvatarList";
