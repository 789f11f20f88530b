export { Assets as default } from "@kit/foundation/Assets";
