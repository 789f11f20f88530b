import { AppView, type AppViewProps } from "@kit/foundation/AppView";
import { classNames } from "@kit/foundation/classNames";
import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { type CSSProperties, Suspense } from "react";
import css from "./AppBaseScreen.module.css";
import { AppTopBar } from "./AppTopBar";

export interface AppBaseScreenProps extends AppViewProps {
  isScrollable?: boolean;
  /** Style of the scrolling content. */
  contentContainerStyle?: CSSProperties;
  isTopBarDisplayed?: boolean;
  canNavigateBack?: boolean;
  isNotificationDisplayed?: boolean;
  backgroundColor?: string;
}

/** The outermost frame of a screen. */
export function AppBaseScreen({
  children,
  isScrollable = true,
  contentContainerStyle,
  isTopBarDisplayed = false,
  canNavigateBack = false,
  isNotificationDisplayed,
  backgroundColor = "var(--baseScreenBackgroundColor)",
  className,
  style,
  ...rest
}: AppBaseScreenProps) {
  return (
    <Suspense fallback="loading">
      <AppView
        className={classNames(css.screen, className)}
        // `--ground` is the background of parts that stay in place while the content scrolls under them.
        style={{ "--ground": backgroundColor, backgroundColor, ...style } as CSSProperties}
        {...rest}
      >
        {isTopBarDisplayed && (
          <AppTopBar canNavigateBack={canNavigateBack} isNotificationDisplayed={isNotificationDisplayed} />
        )}
        {isScrollable ? (
          <div className={css.scroll}>
            <AppView className={css.content} style={contentContainerStyle}>
              {children}
            </AppView>
          </div>
        ) : (
          children
        )}
        <AppToast />
      </AppView>
    </Suspense>
  );
}

/** The frame's own place for toasts. It is empty, because the screen's toasts go to the `ToastProvider` around it. */
const AppToast = () => <ToastProvider placement="bottom" offset={20} />;
