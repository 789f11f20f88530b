/** A public name, kept on purpose. */
export { AppJSONViewer as default } from "@kit/records/AppJSONViewer";
