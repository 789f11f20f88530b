export { AppPlaceholderView as default } from "@kit/waiting/AppPlaceholderView";
