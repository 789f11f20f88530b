export { readUntilKnown } from "@page/session/readUntilKnown";
