import { Assets } from "@kit/foundation/Assets";
import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import { memo } from "react";
import type { AppQuantumEditorProps, ExportFormat, FakeCheckData, S3uploadUrlRequest } from "../AppQuantumEditorProps";
import type { QuantumDocument } from "../documentValues";
import { ExportButton } from "../exports/ExportButton";
import { QuantumConfig } from "../library/QuantumConfig";
import { ACG } from "./ACG";
import css from "./AppQuantumEditorToolbar.module.css";
import { BlockButton, TextAlignButton } from "./BlockButtons";
import { ImageButton } from "./ImageButton";
import { LinkButton, RemoveLinkButton } from "./LinkButtons";
import { ColourButton, MarkButton } from "./MarkButtons";
import { RECORDER } from "./RECORDER";
import { useOneTabStop } from "./useOneTabStop";

export interface AppQuantumEditorToolbarProps
  extends Pick<
    AppQuantumEditorProps,
    "allowTranscription" | "onRecordClick" | "allowImages" | "workspaceid" | "S3downloadUrlRequest"
  > {
  /** The marks at the selection; null when there are none. */
  marks: Record<string, unknown> | null;
  alignment: string;
  blockType: string;
  readOnly?: boolean;
  agcEnabled?: boolean;
  acgShownInFixedTitle?: boolean;
  handleCheckOnFakeData?: () => void;
  fakeCheckData?: FakeCheckData | null;
  fakeCheckInProgress?: boolean;
  S3uploadUrlRequest?: S3uploadUrlRequest;
  allowExport?: boolean;
  exportFormats?: readonly ExportFormat[];
  /** Asked when something is exported. */
  getEditorValue: () => QuantumDocument;
  exportFilename?: string;
}

const { icons } = Assets;
const formats = ["pdf", "docx", "markdown"] as const;

/** The tools of a document. Neighbours that change the same thing stand together. */
export const AppQuantumEditorToolbar = memo(function AppQuantumEditorToolbar(props: AppQuantumEditorToolbarProps) {
  const { marks, alignment, blockType, readOnly = false, exportFormats = [] } = props;
  // In a narrow window, links are made by typing an address.
  const hasLinkTools = useIsWiderThan(600);
  return (
    <div className={css.toolbar} role="toolbar" aria-label="Formatting" {...useOneTabStop()}>
      <div className={css.tools}>
        <div className={css.group}>
          <MarkButton format="bold" label="Bold" icon={icons.bold} marks={marks} readOnly={readOnly} />
          <MarkButton format="italic" label="Italic" icon={icons.italic} marks={marks} readOnly={readOnly} />
          <MarkButton format="underline" label="Underline" icon={icons.underlined} marks={marks} readOnly={readOnly} />
          <MarkButton format="code" label="Code" icon={icons.code} marks={marks} readOnly={readOnly} />
          <ColourButton
            label="FontColor"
            tooltip="Font color"
            icon={icons.fontColor}
            colours={QuantumConfig.FONT_COLOURS}
            readOnly={readOnly}
          />
          <ColourButton
            label="Highlight"
            icon={icons.highlight}
            colours={QuantumConfig.HIGHLIGHTS_COLOURS}
            readOnly={readOnly}
          />
        </div>
        <div className={css.group}>
          <TextAlignButton format="left" label="Align Left" alignment={alignment} readOnly={readOnly} />
          <TextAlignButton format="center" label="Align Center" alignment={alignment} readOnly={readOnly} />
          <TextAlignButton format="right" label="Align Right" alignment={alignment} readOnly={readOnly} />
        </div>
        <div className={css.group}>
          <BlockButton format="heading-one" label="Headline 1" blockType={blockType} readOnly={readOnly} />
          <BlockButton format="heading-two" label="Headline 2" blockType={blockType} readOnly={readOnly} />
          <BlockButton format="block-quote" label="Quote" blockType={blockType} readOnly={readOnly} />
          <BlockButton format="numbered-list" label="Numbered List" blockType={blockType} readOnly={readOnly} />
          <BlockButton format="bulleted-list" label="Bulleted List" blockType={blockType} readOnly={readOnly} />
        </div>
        {(hasLinkTools || props.allowImages) && (
          <div className={css.group}>
            {hasLinkTools && <LinkButton readOnly={readOnly} />}
            {hasLinkTools && <RemoveLinkButton readOnly={readOnly} />}
            {props.allowImages && (
              <ImageButton
                readOnly={readOnly}
                workspaceid={props.workspaceid}
                S3uploadUrlRequest={props.S3uploadUrlRequest}
              />
            )}
          </div>
        )}
      </div>
      <div className={css.group}>
        {props.agcEnabled && !props.acgShownInFixedTitle && (
          <ACG
            agcEnabled
            fakeCheckData={props.fakeCheckData}
            fakeCheckInProgress={props.fakeCheckInProgress}
            handleCheckOnFakeData={props.handleCheckOnFakeData}
          />
        )}
        {props.allowTranscription && <RECORDER onRecordClick={props.onRecordClick} />}
        {props.allowExport &&
          formats
            .filter((format) => exportFormats.includes(format))
            .map((format) => (
              <ExportButton
                key={format}
                format={format}
                readOnly={readOnly}
                getEditorValue={props.getEditorValue}
                filename={props.exportFilename}
                workspaceid={props.workspaceid}
                S3downloadUrlRequest={props.S3downloadUrlRequest}
              />
            ))}
      </div>
    </div>
  );
});
