import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import type { SharedDocument } from "./openSharedDocument";

/** The shared document of each editor. Apart from what opens one: that brings the editing framework along. */
export const sharedDocuments = new WeakMap<QuantumEditor, SharedDocument>();
