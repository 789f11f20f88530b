export { AppForms as default } from "./AppForms";
