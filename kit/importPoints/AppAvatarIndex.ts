export { AppAvatar as default } from "@kit/avatars/AppAvatar";
