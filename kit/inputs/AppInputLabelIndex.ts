export { AppInputLabel as default } from "./AppInputLabel";
