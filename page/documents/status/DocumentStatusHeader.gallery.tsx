import { useState } from "react";
import { DocumentStatusHeader } from "./DocumentStatusHeader";

const saved = { label: "Saved", color: "green", icon: "save", showEditBtn: true } as const;

export const Learning = () => {
  const [isEditEnabled, setIsEditEnabled] = useState(false);
  return (
    <DocumentStatusHeader
      {...saved}
      isEditEnabled={isEditEnabled}
      setIsEditEnabled={setIsEditEnabled}
      setLastCancellation={() => setIsEditEnabled(false)}
      embeddingStatus="not_ready"
      embeddingProgress={42.5}
    />
  );
};
export const Learnt = () => <DocumentStatusHeader {...saved} embeddingStatus="ready" />;
export const NotStarted = () => <DocumentStatusHeader {...saved} />;
export const SavedAlone = () => <DocumentStatusHeader {...saved} showEditBtn={false} isParser={false} />;
export const Dot = () => <DocumentStatusHeader label="Saving" color="orange" isDotVisible dotValue={0.5} />;
