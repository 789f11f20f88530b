import { ArenaChatInput } from "./ArenaChatInput";

export const Ready = () => <ArenaChatInput placeholder="Type your message here" />;
export const WhileAnswersCome = () => <ArenaChatInput placeholder="Type your message here" isStreaming />;
export const NothingToSendTo = () => <ArenaChatInput placeholder="Type your message here" isLastMessageEmpty />;
