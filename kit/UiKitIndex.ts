export { AppForms as default } from "./inputs/forms/AppForms";
