/** What a screen allows in its documents. */
export interface EditorOptions {
  /** The first block is always the title. */
  forceTitle?: boolean;
  /** Pasted content keeps its headings, lists and marks. */
  allowRichHtml?: boolean;
  isSingleLine?: boolean;
  allowImages?: boolean;
  trainAnswerMode?: boolean;
  trainGenerationMode?: boolean;
  isGenerationMode?: boolean;
}

/** Asked each time: an editor object outlives the options with which it was made. */
export type CurrentOptions = () => EditorOptions;
