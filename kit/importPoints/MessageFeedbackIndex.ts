export { MessageFeedback as default } from "@kit/chat/MessageFeedback";
