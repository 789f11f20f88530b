export { AppButton as default } from "@kit/buttons/AppButton";
