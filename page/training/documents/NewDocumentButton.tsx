import { ActionLink } from "@kit/buttons/ActionLink";
import { initialEditorValue } from "@kit/editor/documentValues";
import { Assets } from "@kit/foundation/Assets";
import { ActionButton } from "@page/controls/ActionButton";
import { useSinglePress } from "@page/controls/useSinglePress";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { DocumentToolbarStyles } from "./DocumentToolbarStyles";

interface NewDocumentButtonProps extends Pick<DocumentEditor, "createDocument"> {
  /** Whether the new document is created from the text that the user has written. */
  isTrainerNoDocumentId?: boolean;
  isDisabled?: boolean;
  /** Drawn as an entry of the options. */
  isInMenu?: boolean;
}

/** Begins another document of the same kind. */
export function NewDocumentButton({
  createDocument,
  isTrainerNoDocumentId = false,
  isDisabled = false,
  isInMenu = false,
}: NewDocumentButtonProps) {
  const [create, isCreating] = useSinglePress(() => createDocument(!isTrainerNoDocumentId, initialEditorValue));
  const title = isTrainerNoDocumentId ? "Save" : "New";
  return isInMenu ? (
    <ActionLink leftIcon={Assets.icons.save} isClickable={!isDisabled && !isCreating} onPress={create}>
      {title}
    </ActionLink>
  ) : (
    <ActionButton
      title={title}
      isDisabled={isDisabled || isCreating}
      onPress={create}
      {...DocumentToolbarStyles.commonBtnStyleGenerator()}
    />
  );
}
