import { type DragEvent, useEffect, useEffectEvent, useState } from "react";

const hasFiles = ({ dataTransfer }: { dataTransfer: DataTransfer | null }) => !!dataTransfer?.types.includes("Files");

/** The handlers that make an element accept dropped files, and whether the user is dragging files over it. */
export function useFileDrop(canTakeFiles: boolean, onDrop: (files: File[]) => void) {
  const [isOver, setIsOver] = useState(false);

  useEffect(() => {
    const end = () => setIsOver(false);
    document.addEventListener("dragend", end);
    return () => document.removeEventListener("dragend", end);
  }, []);

  function allow(event: DragEvent) {
    if (!hasFiles(event)) return;
    event.preventDefault();
    setIsOver(canTakeFiles);
  }
  const dropHandlers = {
    onDragEnter: allow,
    onDragOver: allow,
    onDragLeave({ currentTarget, relatedTarget }: DragEvent) {
      if (!currentTarget.contains(relatedTarget as Node | null)) setIsOver(false);
    },
    onDrop(event: DragEvent) {
      if (!hasFiles(event)) return;
      event.preventDefault();
      setIsOver(false);
      if (canTakeFiles) onDrop([...event.dataTransfer.files]);
    },
  };
  return { isOver, dropHandlers };
}

/**
 * Takes images that are pasted anywhere in the page. Cells of a spreadsheet arrive as text and as an image, and are
 * pasted as text.
 */
export function usePastedImage(isTaken: boolean, onPaste: (image: File) => void) {
  const take = useEffectEvent(onPaste);
  useEffect(() => {
    if (!isTaken) return;
    function read(event: ClipboardEvent) {
      const items = [...(event.clipboardData?.items ?? [])];
      const image = items.find(({ type }) => type.startsWith("image"))?.getAsFile();
      if (!image || items.some(({ type }) => type === "text/plain")) return;
      event.preventDefault();
      take(image);
    }
    document.addEventListener("paste", read);
    return () => document.removeEventListener("paste", read);
  }, [isTaken]);
}
