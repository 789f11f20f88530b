export { HorizontalSeparator as default } from "@kit/layout/HorizontalSeparator";
