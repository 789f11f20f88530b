import { useToast } from "@kit/windows/toast/ToastProvider";

/** Copies a text to the clipboard and shows that it did. */
export function useCopyText() {
  const toast = useToast();
  return async (text: string, caption: string, failedCaption = "The text could not be copied") => {
    try {
      await navigator.clipboard.writeText(text);
      toast.show(caption, { id: "copy", type: "success" });
    } catch (error) {
      console.error("Error copying a text:", error);
      toast.show(failedCaption, { id: "copy", type: "danger" });
    }
  };
}
