import type { ReactNode } from "react";
import { ToastMessage, type ToastMessageProps } from "./ToastMessage";

/** What a toast needs. The icons of `notificationConfig` would bring the whole table of icons to the page's first paint. */
export const toastDefaults = {
  placement: "bottom",
  duration: 3000,
  animationDuration: 100,
  offset: 10,
  renderToast: (toast: ToastMessageProps): ReactNode => <ToastMessage {...toast} />,
} as const;
