import { useTranslate } from "@kit/text/translation";
import { type ToastOptions, useToast } from "@kit/windows/toast/ToastProvider";

/** All these toasts share one id, so that only the result of the last attempt is shown. */
const id = "account";

/** Shows the toasts of the sign-in, which are at the top of the window. */
export function useAuthToast() {
  const toast = useToast();
  const translate = useTranslate();
  return {
    show: (type: ToastOptions["type"], message: string) => toast.show(message, { id, type, placement: "top" }),
    /** Shows the caption, followed by the service's own message. */
    showFailure: (caption: string, error: unknown) =>
      toast.show(`${translate(caption)}${(error as Error).message}`, { id, type: "danger", placement: "top" }),
  };
}
