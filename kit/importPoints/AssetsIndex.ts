/** A public name, kept on purpose. */
export { Assets as default } from "@kit/foundation/Assets";
