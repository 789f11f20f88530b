export { AppAvatarList as default } from "./AppAvatarList";
