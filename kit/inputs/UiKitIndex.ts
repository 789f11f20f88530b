export { AppForms as default } from "./forms/AppForms";
