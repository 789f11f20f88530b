import { AppPlaceholderView } from "@kit/display/AppPlaceholderView";
import { Assets } from "@kit/foundation/Assets";
import { Component, type ReactNode } from "react";

interface ScreenFailureProps {
  /** At another one the next screen gets its chance. */
  address: string;
  children: ReactNode;
}

/** Keeps the rest of the page working when a screen breaks. */
export class ScreenFailure extends Component<ScreenFailureProps, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    console.error("A screen has failed:", error);
  }

  componentDidUpdate({ address }: ScreenFailureProps) {
    if (this.state.hasFailed && address !== this.props.address) this.setState({ hasFailed: false });
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <AppPlaceholderView
        icon={Assets.icons.issue}
        mainCaption="This screen has stopped working"
        subCaption="Press here to load the page again. Nothing that was saved is lost."
        wrapperStyle={{ position: "absolute", inset: 0, height: "fit-content", margin: "auto" }}
        isClickable
        onPress={() => location.reload()}
      />
    );
  }
}
