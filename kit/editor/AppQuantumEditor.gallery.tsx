import { SampleEditor } from "./samples/SampleEditor";
import { conversation, longDocument, markedLetters, receivingGoods, sampleLabels } from "./samples/sampleDocuments";

export const Document = () => <SampleEditor value={receivingGoods} allowExport allowTranscription />;
export const Empty = () => <SampleEditor />;
export const Entities = () => (
  <SampleEditor value={markedLetters} NERStyles={sampleLabels} trainMode maxWords={200} maxCharacters={1000} />
);
export const Conversation = () => <SampleEditor value={conversation} trainGenerationMode />;
export const ReadOnly = () => <SampleEditor value={receivingGoods} readOnly searchString="gate" />;
export const Mentions = () => <SampleEditor hotKeysEnabled />;
export const LongDocument = () => <SampleEditor value={longDocument(2000)} maxWords={0} maxCharacters={0} />;
