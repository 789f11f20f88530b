import { Assets } from "@kit/foundation/Assets";
import { extensionOf } from "@kit/foundation/extensionOf";
import { useRef, useState } from "react";
import { Element, Transforms } from "slate";
import { ReactEditor, useSlateStatic } from "slate-react";
import type { S3uploadUrlRequest } from "../AppQuantumEditorProps";
import { isImageUrl } from "../behaviour/addresses";
import { insertImage } from "../behaviour/insertImage";
import { storePicture } from "../elements/pictures";
import type { QuantumEditor } from "../QuantumEditor";
import { useUploadState } from "../UploadState";
import { AddressDialog } from "./AddressDialog";
import { ToolButton } from "./ToolButton";

interface ImageButtonProps {
  readOnly: boolean;
  workspaceid?: string;
  S3uploadUrlRequest?: S3uploadUrlRequest;
  /** Asks for the address of a picture on the web, in place of a file. */
  allowUrl?: boolean;
}

/** Puts a picture into the text and stores its file. */
export function ImageButton({ readOnly, workspaceid, S3uploadUrlRequest, allowUrl }: ImageButtonProps) {
  const editor = useSlateStatic();
  const { upload, setUpload } = useUploadState();
  const chooser = useRef<HTMLInputElement>(null);
  const [isAsking, setIsAsking] = useState(false);

  async function insertFile(file: File) {
    const fileName = `${Date.now()}${file.name}`;
    setUpload({ fileName, percentage: 0 });
    insertImage(editor, fileName, true, file.type, true);
    ReactEditor.focus(editor);
    try {
      await storePicture(file, {
        storedName: fileName,
        contentType: extensionOf(file.name),
        workspaceid,
        S3uploadRequest: S3uploadUrlRequest,
        onProgress: (percentage) => setUpload({ fileName, percentage }),
      });
      showPicture(editor, fileName);
    } catch (error) {
      console.error("Error uploading image:", error);
    }
    setUpload(null);
  }
  function insertAddress(address?: string) {
    setIsAsking(false);
    if (!address) return;
    if (isImageUrl(address)) insertImage(editor, address);
    else window.alert("URL is not an image");
  }
  return (
    <>
      <input
        ref={chooser}
        type="file"
        accept=".png,.jpg,.jpeg"
        hidden
        onChange={({ target }) => {
          if (target.files?.[0]) insertFile(target.files[0]);
          // Without this, the same file chosen again would not count as a change.
          target.value = "";
        }}
      />
      <ToolButton
        icon={Assets.icons.image}
        label="Insert Image"
        disabled={readOnly || upload !== null}
        onPress={() => (allowUrl ? setIsAsking(true) : chooser.current?.click())}
      />
      {isAsking && <AddressDialog question="Enter the URL of the image:" onAnswer={insertAddress} />}
    </>
  );
}

/** The text may have changed in the meantime, so the picture is looked for by its name. Nobody wants to take this back. */
function showPicture(editor: QuantumEditor, fileName: string) {
  editor.withoutHistory(() =>
    Transforms.setNodes(
      editor,
      { isLoading: false },
      {
        at: [],
        mode: "all",
        match: (node) => Element.isElement(node) && node.type === "image" && node.url === fileName,
      },
    ),
  );
}
