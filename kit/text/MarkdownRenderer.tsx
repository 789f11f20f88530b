import type { CSSProperties } from "react";

/** Resolves a stored file's key to a signed download address. */
export type S3downloadUrlRequest = (request: {
  filename: string;
  context: "pdf";
  workspaceid?: string;
}) => { url?: string } | string | null | undefined | Promise<{ url?: string } | string | null | undefined>;

/** What AppText hands on in Markdown mode. */
export interface MarkdownOptions {
  showCopyButton?: boolean;
  renderHTMLinMarkdown?: boolean;
  coder?: boolean;
  showCodeInExecution?: boolean;
  hideReasoning?: boolean;
  reasonedFor?: number;
  renderHTMLLinkPreview?: boolean;
  customChartingConfig?: Record<string, unknown> | null;
  S3downloadUrlRequest?: S3downloadUrlRequest;
  workspaceid?: string;
  onCopy?: () => void;
  copyIconColor?: string;
  showFeedbackButtons?: boolean;
  onPositiveFeedbackPress?: () => void;
  onNegativeFeedbackPress?: () => void;
  showTextToSpeech?: boolean;
  isSpeechGettingProcessed?: boolean;
  updateTextForSpeech?: (text: string) => void;
}

export interface MarkdownRendererProps extends MarkdownOptions {
  markdownText: string;
  style?: CSSProperties;
}

export default function MarkdownRenderer({ markdownText, style }: MarkdownRendererProps) {
  return <div style={style}>{markdownText}</div>;
}
