import { Component, type ReactNode } from "react";
import css from "./ScreenFailure.module.css";

interface ScreenFailureProps {
  /** When the address changes, the next screen is tried. */
  address: string;
  children: ReactNode;
}

/**
 * Keeps the rest of the page working when a screen breaks. It uses nothing of the kit, because the kit may be what is
 * broken.
 */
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
      <button type="button" className={css.failure} onClick={() => location.reload()}>
        <strong>This screen has stopped working</strong>
        <span>Press here to load the page again. Nothing that was saved is lost.</span>
      </button>
    );
  }
}
