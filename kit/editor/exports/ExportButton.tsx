import { Assets } from "@kit/foundation/Assets";
import { useState } from "react";
import type { ExportFormat } from "../AppQuantumEditorProps";
import type { QuantumDocument } from "../documentValues";
import type { PictureStorage } from "../elements/pictures";
import { ToolButton } from "../toolbar/ToolButton";
import { DocumentExporters } from "./DocumentExporters";

interface ExportButtonProps extends PictureStorage {
  format: ExportFormat;
  readOnly: boolean;
  /** Asked at the press. */
  getEditorValue: () => QuantumDocument;
  /** Without an ending. */
  filename?: string;
}

const { icons } = Assets;
const formats = {
  pdf: { icon: icons.pdf, label: "Export as PDF" },
  docx: { icon: icons.docx, label: "Export as DOCX" },
  markdown: { icon: icons.file, label: "Export as Markdown" },
};

export function ExportButton({ format, readOnly, getEditorValue, filename, ...storage }: ExportButtonProps) {
  const [isExporting, setIsExporting] = useState(false);

  async function run() {
    setIsExporting(true);
    const name = filename || `document-${Date.now()}`;
    try {
      if (format === "pdf") await DocumentExporters.exportToPDF(getEditorValue(), storage);
      if (format === "docx") await DocumentExporters.exportToDOCX(getEditorValue(), `${name}.docx`);
      if (format === "markdown") await DocumentExporters.exportToMarkdown(getEditorValue(), `${name}.md`);
    } catch (error) {
      console.error("Export failed:", error);
    }
    setIsExporting(false);
  }
  return <ToolButton {...formats[format]} disabled={readOnly || isExporting} onPress={run} />;
}
