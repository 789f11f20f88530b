export { AppInputLabel as default } from "@kit/fields/AppInputLabel";
