/** A public name, kept on purpose. */
export { MessageFeedback as default } from "@kit/chat/MessageFeedback";
