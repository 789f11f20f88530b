import { Assets } from "@kit/foundation/Assets";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { Component, type ReactNode } from "react";

/** A canvas that can't be shown must not take the chat away. */
export class CanvasFailure extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    console.error("The canvas can't be shown:", error);
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <AppPlaceholderView
        icon={Assets.icons.warning}
        size={30}
        mainCaption="The canvas cannot be shown"
        subCaption="Your chat goes on. The canvas comes back when the page is loaded again."
        wrapperStyle={{ width: 300, margin: "auto" }}
      />
    );
  }
}
