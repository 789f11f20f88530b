import { lazyNamed } from "@kit/foundation/lazyNamed";
import { AppLoader } from "@kit/waiting/AppLoader";
import { Suspense, useEffect, useEffectEvent, useState } from "react";
import { MissingFile } from "./MissingFile";
import { useSignedAddress } from "./useSignedAddress";

const PdfPages = lazyNamed(() => import("./PdfPages"), "PdfPages");

export interface PdfDocumentViewerProps {
  /** The document's `external_path`. */
  path: string;
  /** Called with the number of pages, or without one when the PDF can't be read. */
  onPDFDocumentLoad?: (pageCount?: number) => void;
}

/** An imported PDF, a page at a time. */
export function PdfDocumentViewer({ path, onPDFDocumentLoad }: PdfDocumentViewerProps) {
  const address = useSignedAddress(path);
  const [scale, setScale] = useState(2);
  const [goToText, setGoToText] = useState("");
  const loader = <AppLoader caption="Loading PDF" style={{ minHeight: 250, backgroundColor: "transparent" }} />;

  const hasFailed = address.status === "failed";
  const report = useEffectEvent((pageCount?: number) => onPDFDocumentLoad?.(pageCount));
  useEffect(() => {
    if (hasFailed) report();
  }, [hasFailed]);

  if (address.status === "loading") return loader;
  if (hasFailed) return <MissingFile />;
  return (
    <Suspense fallback={loader}>
      <PdfPages
        key={path}
        url={address.url}
        loader={loader}
        onLoad={(pageCount) => onPDFDocumentLoad?.(pageCount)}
        scale={scale}
        onScaleChange={setScale}
        goToText={goToText}
        onGoToTextChange={setGoToText}
      />
    </Suspense>
  );
}
