import { AppTouchable } from "@kit/foundation/AppTouchable";
import { AppText } from "@kit/text/AppText";
import { useSyncExternalStore } from "react";
import { Transforms } from "slate";
import { initialEditorValue } from "../documentValues";
import type { SharedEditor } from "../shared/SharedEditor";

const neverChanges = () => () => {};

/** Whether there is a text to show. A shared document without any block is left alone until somebody writes in it. */
export const useHasContent = (sharedEditor: SharedEditor | undefined) =>
  useSyncExternalStore(sharedEditor?.followChanges ?? neverChanges, () => sharedEditor?.children.length !== 0);

interface EmptyDocumentProps {
  sharedEditor: SharedEditor;
  readOnly: boolean;
  placeholder: string;
}

/** The first press begins the document. */
export const EmptyDocument = ({ sharedEditor, readOnly, placeholder }: EmptyDocumentProps) => (
  <AppTouchable
    style={{ flex: 1, padding: "var(--space_l)", cursor: "text" }}
    isDisabled={readOnly}
    onPress={() => Transforms.insertNodes(sharedEditor, initialEditorValue, { at: [0] })}
  >
    <AppText color="var(--inputPlaceholderColor)">{placeholder}</AppText>
  </AppTouchable>
);
