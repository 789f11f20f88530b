export { AppJSONViewer as default } from "./AppJSONViewer";
