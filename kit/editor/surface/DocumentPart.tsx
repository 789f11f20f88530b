import { createContext, useContext, useEffect, useState } from "react";
import type { RenderChunkProps } from "slate-react";
import css from "./DocumentPart.module.css";
import { type PartQueue, partQueue } from "./partQueue";

export const PartQueueContext = createContext<PartQueue>(partQueue());

/** Some dozens of neighbouring blocks of a long document. */
export function DocumentPart({ attributes, children }: RenderChunkProps) {
  const queue = useContext(PartQueueContext);
  const [isDrawn, setIsDrawn] = useState(queue.isDrawnAtOnce);

  useEffect(() => (isDrawn ? undefined : queue.add(() => setIsDrawn(true))), [isDrawn, queue]);
  return (
    <div {...attributes} className={css.part} data-waiting={isDrawn ? undefined : true}>
      {isDrawn && children}
    </div>
  );
}

export const renderPart = (props: RenderChunkProps) => (props.lowest ? <DocumentPart {...props} /> : props.children);
