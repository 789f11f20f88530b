import { AppActivityIndicator, type AppActivityIndicatorProps } from "@kit/foundation/AppActivityIndicator";
import { AppView } from "@kit/foundation/AppView";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./AppLoader.module.css";
import { LogoAnimation } from "./LogoAnimation";

export interface AppLoaderProps extends AppActivityIndicatorProps {
  caption?: string;
  fontColor?: string;
  /** False shows the kit's plain spinner, and only while `visible` is true. */
  brandedAnimation?: boolean;
  style?: CSSProperties;
}

/** Shown in place of content that is still loading. */
export function AppLoader({
  caption = "",
  fontColor,
  brandedAnimation = true,
  style,
  ...spinnerProps
}: AppLoaderProps) {
  return (
    <AppView role="status" style={{ flex: 1, ...style }}>
      <AppView className={css.content}>
        {brandedAnimation ? <LogoAnimation /> : <AppActivityIndicator {...spinnerProps} />}
        <AppText className={css.caption} fontWeight="bold" color={fontColor}>
          {caption}
        </AppText>
      </AppView>
    </AppView>
  );
}
