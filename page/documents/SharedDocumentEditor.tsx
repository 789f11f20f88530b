import type { AppQuantumEditorProps } from "@kit/editor/AppQuantumEditorProps";
import { lazyNamed } from "@kit/foundation/lazyNamed";
import { AppLoader } from "@kit/waiting/AppLoader";
import { type CSSProperties, type ReactNode, Suspense } from "react";

type OwnEditorProps = "rtcEditor" | "rtcProvider" | "sharedType" | "username" | `S3${string}`;

export interface SharedDocumentEditorProps extends Omit<AppQuantumEditorProps, OwnEditorProps> {
  /** The document that is edited together. Without one the editor works on `value` alone. */
  documentId?: string;
  /** Needed to join the others. */
  editMode?: boolean;
  /** Joins nobody. */
  isInactive?: boolean;
  /** It stays on the screen when the others can't be reached any more. */
  isDeleted?: boolean;
  /** Stored files are never edited: nothing is drawn. */
  isPDF?: boolean;
  /** "connected" once the document is the same here and on the server. */
  onSocketConnectionChange?: (status: string) => void;
  /** Offers to hide everything while the document is not shared. */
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

/** The editor of a document that everybody who has it open edits at the same time. Its script loads with the first one. */
export const SharedDocumentEditor = ({ isPDF = false, ...props }: SharedDocumentEditorProps) =>
  isPDF ? null : (
    <Suspense fallback={<AppLoader caption={props.documentId && collabCaption} />}>
      <LiveDocument {...props} />
    </Suspense>
  );

/** While the document is on its way. */
export const collabCaption = "Setting up real time collab";
