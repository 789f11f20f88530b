export { HorizontalSeparator as default } from "./HorizontalSeparator";
