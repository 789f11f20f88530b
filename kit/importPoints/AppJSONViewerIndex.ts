export { AppJSONViewer as default } from "@kit/records/AppJSONViewer";
