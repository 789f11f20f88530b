export { AppAvatar as default } from "./AppAvatar";
