export { AppBaseScreen as default } from "@kit/layout/AppBaseScreen";
