import { MessageFeedback, type MessageFeedbackProps } from "@kit/chat/MessageFeedback";

/** Asks what is wrong with a text that an agent has written. The message's id is that of its record. */
export const StreamOutputMessage = (props: Pick<MessageFeedbackProps, "message" | "handleFeedback">) => (
  <MessageFeedback isOutputStream {...props} />
);
