import type { CSSProperties } from "react";
import { AppLoader } from "./AppLoader";

export interface LoadingOverlayProps {
  caption?: string;
  brandedAnimation?: boolean;
  style?: CSSProperties;
}

/** Covers the surrounding view until that is ready. */
export function LoadingOverlay({ caption = "loadingAppCaption", brandedAnimation = true, style }: LoadingOverlayProps) {
  return (
    <AppLoader
      visible
      caption={caption}
      brandedAnimation={brandedAnimation}
      style={{
        position: "absolute",
        inset: 0,
        zIndex: 10,
        width: "100%",
        height: "100%",
        backgroundColor: "var(--backgroundColor)",
        ...style,
      }}
    />
  );
}
