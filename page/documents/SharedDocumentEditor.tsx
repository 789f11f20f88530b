import type { AppQuantumEditorProps } from "@kit/editor/AppQuantumEditorProps";
import { lazyNamed } from "@kit/foundation/lazyNamed";
import { AppLoader } from "@kit/waiting/AppLoader";
import { type CSSProperties, type ReactNode, Suspense } from "react";

type OwnEditorProps = "rtcEditor" | "rtcProvider" | "sharedType" | "username" | `S3${string}`;

export interface SharedDocumentEditorProps extends Omit<AppQuantumEditorProps, OwnEditorProps> {
  /** The id of the document that is edited together. Without it the editor only works on `value`. */
  documentId?: string;
  /** Must be true for sharing the document with others. */
  editMode?: boolean;
  /** Keeps the document from being shared. */
  isInactive?: boolean;
  /** Somebody has deleted the document. It stays on the screen although the connection fails. */
  isDeleted?: boolean;
  /** The document is a stored file, which can't be edited. Nothing is drawn. */
  isPDF?: boolean;
  /** Told "connected" once the document is the same here and on the server. */
  onSocketConnectionChange?: (status: string) => void;
  /** Lets the user hide the editor while the document is not shared. */
  allowForHidingToolbar?: boolean;
  showLabel?: string;
  hideLabel?: string;
  /** Shows a link at the top right. */
  contextualButtons?: ReactNode;
  contextButtonLabel?: string;
  onContextualButtonPress?: () => void;
  wrapperStyle?: CSSProperties;
  /** Above the editor. */
  children?: ReactNode;
  /** These have no effect. */
  title?: string;
  wrapperTitleStyle?: CSSProperties;
  handleAddDictionary?: (text: string) => void;
  onSocketSyncChange?: unknown;
}

const LiveDocument = lazyNamed(() => import("./session/LiveDocument"), "LiveDocument");

/**
 * The editor of a document, which everybody who has the document open edits at the same time. Its script is loaded when
 * it is first drawn.
 */
export const SharedDocumentEditor = ({ isPDF = false, ...props }: SharedDocumentEditorProps) =>
  isPDF ? null : (
    <Suspense fallback={<AppLoader caption={props.documentId && collabCaption} />}>
      <LiveDocument {...props} />
    </Suspense>
  );

/** Shown while the document is being loaded. */
export const collabCaption = "Setting up real time collab";
