export { MessageFeedback as default } from "./MessageFeedback";
