/*
 * Draws the error line between a grey bar and a paragraph in a box of at most 300 pixels, with a
 * short text and a longer one.
 */
import { AppErrorMessage } from "./AppErrorMessage";

const Message = ({ message }: { message: string }) => (
  <div style={{ maxWidth: 300 }}>
    <div style={{ height: 30, margin: 5, borderRadius: 10, background: "var(--lightGrey)" }} />
    <AppErrorMessage message={message} />
    <p>What follows</p>
  </div>
);

export const Short = () => <Message message="The agent name is required" />;
export const LongText = () => (
  <Message message="Only alphanumeric characters and underscores are allowed without spaces, and no more than 64 of them." />
);
