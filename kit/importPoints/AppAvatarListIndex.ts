export { AppAvatarList as default } from "@kit/avatars/AppAvatarList";
