export { AppBaseScreen as default } from "./AppBaseScreen";
