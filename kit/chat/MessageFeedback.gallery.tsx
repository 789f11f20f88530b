import { MessageFeedback } from "./MessageFeedback";

export const NewFeedback = () => <MessageFeedback message={{ _id: "m1" }} />;
export const StoredFeedback = () => (
  <MessageFeedback
    disableEditingFeedback
    message={{
      _id: "m1",
      humanFeedbackType: "reasoning",
      humanFeedbackSubType: "incorrectAnswer",
      humanFeedbackComment: "The notice period is three months.",
      humanFeedbackForInstruction: true,
    }}
  />
);
export const OutputStream = () => <MessageFeedback message={{ _id: "m1" }} isOutputStream />;
