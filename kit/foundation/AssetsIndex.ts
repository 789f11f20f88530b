export { Assets as default } from "./Assets";
