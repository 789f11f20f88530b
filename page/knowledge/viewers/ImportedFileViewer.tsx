import { AppText } from "@kit/text/AppText";
import { AppLoader } from "@kit/waiting/AppLoader";
import { useEffect, useEffectEvent, useState } from "react";
import { ChunkingDialog, MetaDialog } from "./FileSettingsDialogs";
import { fileKindOf } from "./fileKinds";
import css from "./ImportedFileViewer.module.css";
import { MissingFile } from "./MissingFile";
import { SourceCode } from "./SourceCode";
import { TextPieces } from "./TextPieces";
import { UnviewableFile } from "./UnviewableFile";
import { useFileSettings } from "./useFileSettings";
import { useFileText } from "./useFileText";
import { useSignedAddress } from "./useSignedAddress";

export interface ImportedFileViewerProps {
  /** The document's `external_path`: a stored file, or the address of a crawled page. */
  path: string;
  documentId: string;
  /** The caller sets this after `onPDFDocumentLoad`. */
  isPDFLoaded?: boolean;
  /** Called when the content is shown, and when none can be shown. */
  onPDFDocumentLoad?: () => void;
}

/** Shows the file of a document as far as possible. PDFs have a viewer of their own. */
export function ImportedFileViewer({
  path,
  documentId,
  isPDFLoaded = false,
  onPDFDocumentLoad,
}: ImportedFileViewerProps) {
  const { kind, language, isTable, isCsv } = fileKindOf(path);
  const isRead = kind === "code" || kind === "text";
  const address = useSignedAddress(path);
  const text = useFileText(isRead ? address : undefined);
  const fileSettings = useFileSettings(documentId);
  const [dialog, setDialog] = useState<{ of: string; name: "meta" | "chunking" }>();
  const openDialog = dialog?.of === documentId ? dialog.name : undefined;
  const dialogProps = { ...fileSettings, close: () => setDialog(undefined) };
  const openMeta = () => setDialog({ of: documentId, name: "meta" });

  const report = useEffectEvent(() => onPDFDocumentLoad?.());
  // The frame of a web page reports for itself when the page is loaded.
  const isMissing = isRead ? text === null : kind === "html" && address.status !== "loading" && !address.url;
  const isSettled = isRead ? text !== undefined : kind === "other" || isMissing;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each file reports for itself
  useEffect(() => {
    if (isSettled) report();
  }, [isSettled, path, documentId]);

  return (
    <div className={css.viewer}>
      {kind === "code" && (
        <div className={css.bar}>
          <AppText isClickable fontWeight="bold" color="var(--primary_text)" onPress={openMeta}>
            Update meta
          </AppText>
          {fileSettings.settings?.file_description === "" && (
            <AppText fontWeight="bold" color="var(--red)">
              Meta description not available, the file will not be searchable
            </AppText>
          )}
        </div>
      )}
      {isRead && text === undefined && <AppLoader caption="Loading..." />}
      {isMissing && <MissingFile />}
      {kind === "code" && typeof text === "string" && <SourceCode text={text} language={language} />}
      {kind === "text" && typeof text === "string" && (
        <pre className={css.text}>
          <TextPieces text={text} />
        </pre>
      )}
      {kind === "html" && !isPDFLoaded && !isMissing && <AppLoader caption="Loading..." />}
      {kind === "html" && address.url && (
        <iframe
          title="HTML Content"
          src={address.url}
          // Isolates the foreign page: it has no origin, opens no windows and can't navigate this page.
          sandbox="allow-scripts"
          className={css.frame}
          style={{ visibility: isPDFLoaded ? undefined : "hidden" }}
          onLoad={() => onPDFDocumentLoad?.()}
        />
      )}
      {kind === "other" && (
        <UnviewableFile
          key={documentId}
          path={path}
          onOpenMeta={openMeta}
          onOpenChunking={isTable ? () => setDialog({ of: documentId, name: "chunking" }) : undefined}
        />
      )}
      <MetaDialog {...dialogProps} isOpen={openDialog === "meta"} />
      {isTable && <ChunkingDialog {...dialogProps} isOpen={openDialog === "chunking"} isCsv={isCsv} />}
    </div>
  );
}
