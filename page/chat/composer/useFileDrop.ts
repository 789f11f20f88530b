import { type DragEvent, useEffect, useEffectEvent, useState } from "react";

const hasFiles = ({ dataTransfer }: { dataTransfer: DataTransfer | null }) => !!dataTransfer?.types.includes("Files");

/** The handlers of an area on which files can be dropped, and whether some are held over it. */
export function useFileDrop(canTakeFiles: boolean, onDrop: (files: File[]) => void) {
  const [isOver, setIsOver] = useState(false);

  useEffect(() => {
    const end = () => setIsOver(false);
    document.addEventListener("dragend", end);
    document.addEventListener("dragover", refuseFiles);
    document.addEventListener("drop", refuseFiles);
    return () => {
      document.removeEventListener("dragend", end);
      document.removeEventListener("dragover", refuseFiles);
      document.removeEventListener("drop", refuseFiles);
    };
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

/** Beside every place that takes files the browser would show a dropped one instead of the page. */
function refuseFiles(event: globalThis.DragEvent) {
  if (event.defaultPrevented || !hasFiles(event)) return;
  event.preventDefault();
  if (event.dataTransfer) event.dataTransfer.dropEffect = "none";
}

/** Takes images that are pasted anywhere in the page. */
export function usePastedImage(isTaken: boolean, onPaste: (image: File) => void) {
  const take = useEffectEvent(onPaste);
  useEffect(() => {
    if (!isTaken) return;
    function read(event: ClipboardEvent) {
      const item = [...(event.clipboardData?.items ?? [])].find(({ type }) => type.startsWith("image"));
      const image = item?.getAsFile();
      if (!image) return;
      event.preventDefault();
      take(image);
    }
    document.addEventListener("paste", read);
    return () => document.removeEventListener("paste", read);
  }, [isTaken]);
}
