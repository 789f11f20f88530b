import { MessageFeedback, type MessageFeedbackProps } from "@kit/chat/MessageFeedback";

/** Asks the user what is wrong with a generated text. The message has the id of the text's record. */
export const StreamOutputMessage = (props: Pick<MessageFeedbackProps, "message" | "handleFeedback">) => (
  <MessageFeedback isOutputStream {...props} />
);
