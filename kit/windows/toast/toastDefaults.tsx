import type { ReactNode } from "react";
import { ToastMessage, type ToastMessageProps } from "./ToastMessage";

/**
 * The part of `notificationConfig` that toasts use. It has no icons, because these would load the whole icon table
 * before the first paint.
 */
export const toastDefaults = {
  placement: "bottom",
  duration: 3000,
  animationDuration: 100,
  offset: 10,
  renderToast: (toast: ToastMessageProps): ReactNode => <ToastMessage {...toast} />,
} as const;
