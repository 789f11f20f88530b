export { AppButtonMenu as default } from "@kit/buttons/AppButtonMenu";
