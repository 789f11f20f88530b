import type { S3downloadUrlRequest } from "@kit/text/storedFiles";
import type { CSSProperties } from "react";
import { Node } from "slate";
import type { RenderElementProps } from "slate-react";
import type { LoggedUser, S3uploadUrlRequest, TrainingContentType } from "../AppQuantumEditorProps";
import { generateStyleFromElementData } from "../library/blocks";
import { AppQuantumBlock } from "./AppQuantumBlock";
import { AppQuantumLink } from "./AppQuantumLink";
import { AppQuantumMentionComponent } from "./AppQuantumMentionComponent";
import { AppQuantumAutoNLPBlock } from "./analysis/AppQuantumAutoNLPBlock";
import css from "./Element.module.css";
import { ImageElement } from "./ImageElement";
import { Paragraph } from "./Paragraph";
import { EditableVoid } from "./snippets/EditableVoid";
import { EditableVoidGn } from "./snippets/EditableVoidGn";
import { AppQuantumAQuestionBlock } from "./training/AppQuantumAQuestionBlock";
import { AppQuantumNERComponent } from "./training/AppQuantumNERComponent";
import { AppQuantumTrainingBlock } from "./training/AppQuantumTrainingBlock";

/** What the editor tells every element. It must change rarely, since each new record redraws the whole document. */
export interface ElementOptions {
  readOnly?: boolean;
  trainMode?: boolean;
  parseMode?: boolean;
  answerMode?: boolean;
  autoAnalysisMode?: boolean;
  trainAnswerMode?: boolean;
  trainGenerationMode?: boolean;
  trainingContentType?: TrainingContentType;
  isPlaceHolderEnabled?: boolean;
  isLineByLinePlaceHolderEnabled?: boolean;
  titleStyle?: CSSProperties;
  lastUpdateDate?: Date | string | null;
  baseDocumentRedirectLink?: string;
  isAIEnabled?: boolean;
  nlpSecret?: string;
  baseUrl?: string;
  loggedUser?: LoggedUser;
  workspaceid?: string;
  S3downloadUrlRequest?: S3downloadUrlRequest;
  S3uploadRequest?: S3uploadUrlRequest;
}

export type ElementProps = RenderElementProps & ElementOptions;

const textTags = {
  title: "h1",
  "heading-one": "h1",
  "heading-two": "h2",
  "heading-three": "h3",
  "heading-four": "h4",
  "heading-five": "h5",
  "heading-six": "h6",
  "block-quote": "blockquote",
  "bulleted-list": "ul",
  "numbered-list": "ol",
  "list-item": "li",
  "table-row": "tr",
  "table-cell": "td",
} as const;
const isTextType = (type: string): type is keyof typeof textTags => Object.hasOwn(textTags, type);

/** Draws an element of the document, in the view that the editor's mode has for it. */
export function Element({ attributes, children, element, ...options }: ElementProps) {
  const { type = "paragraph" } = element;
  const parts = { attributes, children, element };
  const style = generateStyleFromElementData(element);
  const isTraining = options.trainMode || options.parseMode;

  switch (type) {
    case "MENTION":
    case "TAG":
      return <AppQuantumMentionComponent {...parts} type={type} />;
    case "link":
      return <AppQuantumLink {...parts} href={element.url} />;
    case "ner":
      if (element.children[0] && Node.string(element.children[0]).trim()) {
        return <AppQuantumNERComponent {...parts} readOnly={options.readOnly} />;
      }
      return <span {...attributes}>{children}</span>;
    case "todo":
      return <AppQuantumBlock {...parts} />;
    case "image":
      return (
        <ImageElement
          {...parts}
          workspaceid={options.workspaceid}
          S3downloadUrlRequest={options.S3downloadUrlRequest}
        />
      );
    case "table":
      return (
        <table className={css.table} style={style}>
          <tbody {...attributes}>{children}</tbody>
        </table>
      );
    case "editable-void":
      if (options.trainAnswerMode) return <EditableVoid {...parts} />;
      if (options.trainGenerationMode) {
        return (
          <EditableVoidGn
            {...parts}
            workspaceid={options.workspaceid}
            S3uploadRequest={options.S3uploadRequest}
            S3downloadUrlRequest={options.S3downloadUrlRequest}
          />
        );
      }
      return (
        <div {...attributes} className={css.unseen}>
          {children}
        </div>
      );
    case "list-item":
      if (!isTraining) break;
      return (
        <li className={css.trainingItem}>
          <AppQuantumTrainingBlock {...parts} {...options} style={style} />
        </li>
      );
  }
  if (isTextType(type)) {
    const Tag = textTags[type];
    return (
      <Tag {...attributes} className={css[type]} style={type === "title" ? { ...style, ...options.titleStyle } : style}>
        {children}
      </Tag>
    );
  }
  if (isTraining) return <AppQuantumTrainingBlock {...parts} {...options} style={style} />;
  if (options.autoAnalysisMode) return <AppQuantumAutoNLPBlock {...parts} {...options} style={style} />;
  if (options.answerMode) return <AppQuantumAQuestionBlock {...parts} {...options} style={style} />;
  return <Paragraph {...parts} {...options} style={style} />;
}
