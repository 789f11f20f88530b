export { AppPlaceholderView as default } from "./AppPlaceholderView";
