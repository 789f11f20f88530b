import { expect, it } from "vitest";
import { stateIndicator } from "./TrainingDocumentHeader";

const documentId = "d";

it.each([
  { state: { parseInProgress: true }, label: "Processing" },
  { state: { isTrainerNoDocumentId: true }, label: "Train mode" },
  { state: {}, label: "Parse mode" },
  { state: { documentId, isParser: true, storeInProgress: true }, label: "Parse mode" },
  { state: { documentId, storeInProgress: true, storeInError: true }, label: "Saving..." },
  { state: { documentId, storeInError: true }, label: "Not saved" },
  { state: { documentId, isSaved: true, storeInError: true }, label: "Error while saving" },
  { state: { documentId, isSaved: true, parseInProgress: true }, label: "Saved" },
])("$label", ({ state, label }) => {
  expect(stateIndicator(state).label).toBe(label);
});
