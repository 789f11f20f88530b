import { Component, type ReactNode } from "react";
import type { ChatViewMessage } from "./ChatViewMessage";

export interface PlainOnFailureProps {
  message: ChatViewMessage;
  /** Shown when the message can't be drawn. */
  plain: ReactNode;
  children: ReactNode;
}

/** One message that can't be drawn must not take its chat away. */
export class PlainOnFailure extends Component<PlainOnFailureProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    console.error("A message is shown as plain text:", error);
  }

  override componentDidUpdate({ message }: PlainOnFailureProps) {
    // A newer version of the message may be drawable.
    if (this.state.hasFailed && message !== this.props.message) this.setState({ hasFailed: false });
  }

  override render() {
    return this.state.hasFailed ? this.props.plain : this.props.children;
  }
}
