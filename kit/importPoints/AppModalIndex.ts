export { AppModal as default } from "@kit/windows/modal/AppModal";
