import { Assets } from "@kit/foundation/Assets";
import type { ReactNode } from "react";
import { ToastMessage, type ToastMessageProps } from "./ToastMessage";

/** How toasts look and behave everywhere; the application's constants pass it on. */
export const notificationConfig = {
  placement: "bottom",
  duration: 3000,
  animationType: "slide-in",
  animationDuration: 100,
  offset: 10,
  successColor: "green",
  dangerColor: "red",
  warningColor: "orange",
  normalColor: "gray",
  icon: Assets.icons.ai,
  successIcon: Assets.icons.check,
  dangerIcon: Assets.icons.issue,
  warningIcon: Assets.icons.risk,
  textStyle: { fontSize: 16 },
  renderToast: (toast: ToastMessageProps): ReactNode => <ToastMessage {...toast} />,
} as const;
