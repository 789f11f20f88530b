import { useToast } from "@kit/display/toast/ToastProvider";

/** Puts a text on the clipboard and says so. */
export function useCopyText() {
  const toast = useToast();
  return async (text: string, caption: string) => {
    try {
      await navigator.clipboard.writeText(text);
      toast.show(caption, { type: "success" });
    } catch (error) {
      console.error("Error copying a text:", error);
      toast.show("The text could not be copied", { type: "danger" });
    }
  };
}
