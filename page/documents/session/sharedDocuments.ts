import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import type { SharedDocument } from "./openSharedDocument";

/** The shared document of each editor. Not in openSharedDocument.ts, because that file loads the editing framework. */
export const sharedDocuments = new WeakMap<QuantumEditor, SharedDocument>();
