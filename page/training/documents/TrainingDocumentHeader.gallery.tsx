import { useState } from "react";
import { TrainingDocumentHeader } from "./TrainingDocumentHeader";

export const OpenDocument = () => {
  const [isValidationData, setIsValidationData] = useState(false);
  return (
    <TrainingDocumentHeader
      documentId="d"
      isSaved
      isValidationData={isValidationData}
      setIsValidationData={setIsValidationData}
    >
      The screen's controls
    </TrainingDocumentHeader>
  );
};
export const NotSaved = () => <TrainingDocumentHeader documentId="d" />;
export const Processing = () => <TrainingDocumentHeader isParser parseInProgress />;
