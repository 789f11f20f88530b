import { useTranslate } from "@kit/text/translation";
import { type ToastOptions, useToast } from "@kit/windows/toast/ToastProvider";

/** How the last attempt has ended is all that counts. */
const id = "account";

/** Toasts at the top of the window, where the sign-in shows them. */
export function useAuthToast() {
  const toast = useToast();
  const translate = useTranslate();
  return {
    show: (type: ToastOptions["type"], message: string) => toast.show(message, { id, type, placement: "top" }),
    /** The caption, and after it the reason as the service puts it. */
    showFailure: (caption: string, error: unknown) =>
      toast.show(`${translate(caption)}${(error as Error).message}`, { id, type: "danger", placement: "top" }),
  };
}
