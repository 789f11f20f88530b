export { AppButton as default } from "./AppButton";
