import { withoutStreamingMark, withStreamingMark } from "@kit/text/streamingMark";
import { useEffect, useState } from "react";
import { SampleChat } from "./samples/SampleChat";
import {
  answer,
  conversation,
  longConversation,
  question,
  reminderCode,
  supplierTable,
} from "./samples/sampleMessages";

export const Conversation = () => <SampleChat loadEarlier messages={conversation} chatStyle={{ height: 700 }} />;

const history = longConversation(200);
const longAnswer = `${supplierTable}\n\n${withoutStreamingMark(reminderCode)} act.\n\n`.repeat(8);

/** A long chat whose last answer is being written. A press on the line at its top loads older messages. */
export function LongChat() {
  const [length, setLength] = useState(0);
  const [shown, setShown] = useState(100);
  const isWriting = length < longAnswer.length;
  useEffect(() => {
    if (!isWriting) return;
    const frame = requestAnimationFrame(() => setLength(length + 4));
    return () => cancelAnimationFrame(frame);
  }, [length, isWriting]);

  const text = longAnswer.slice(0, length);
  const last = { ...newest, text: isWriting ? withStreamingMark(text, "light") : text };
  return (
    <SampleChat
      messages={[...history.slice(-shown), last]}
      isComposerDisabled={isWriting}
      loadEarlier={shown < history.length}
      onLoadEarlier={() => setShown(shown + 20)}
      scrollToBottom
      chatStyle={{ height: 700 }}
    />
  );
}
const newest = { ...answer(""), createdAt: 1_790_000_000 };

export const Empty = () => <SampleChat showSplash chatStyle={{ height: 250 }} />;

export const BuiltInComposer = () => {
  const [messages, setMessages] = useState(conversation.slice(0, 2));
  const [text, setText] = useState("");
  return (
    <SampleChat
      renderWithVanillaInput
      messages={messages}
      setMessages={setMessages}
      inputText={text}
      onInputTextChanged={setText}
      sendOnEnter
      chatStyle={{ height: 450 }}
    />
  );
};

export const Widget = () => (
  <SampleChat
    isWidget
    showLoading
    user={{ ...question("").user, _id: 1 }}
    isDayDisplayed={false}
    agentColor="#a828d4"
    textToDisplayWhileLoading="**Let me look that up...**"
    chatStyle={{ height: 450, maxWidth: 420 }}
    messages={[
      answer("Hi, how can I help you?", { _id: 2, user: { name: "assistant", _id: 2 } }),
      question("Where is my parcel?", { user: { name: "user", _id: 1 } }),
      answer("", { loading: true, user: { name: "assistant", _id: 2 } }),
    ]}
  />
);
