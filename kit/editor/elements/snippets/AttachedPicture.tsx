import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { useEffect, useRef, useState } from "react";
import { useReadOnly } from "slate-react";
import type { QuantumElement } from "../../documentValues";
import { QuantumConfig } from "../../library/QuantumConfig";
import type { ElementOptions } from "../Element";
import { type PictureStorage, signedPicture, storePicture } from "../pictures";
import type { Block } from "../useBlock";
import css from "./snippets.module.css";

interface AttachedPictureProps
  extends Pick<ElementOptions, "workspaceid" | "S3uploadRequest" | "S3downloadUrlRequest"> {
  element: QuantumElement;
  block: Block;
  /** Only the user's turns can get a picture. One that was attached before stays visible. */
  canAttach: boolean;
}

/** The picture of a user's turn. */
export function AttachedPicture({ element, block, canAttach, ...storage }: AttachedPictureProps) {
  const address = element[QuantumConfig.IMAGE_URL_PROPERTY] as string | null | undefined;
  const isReadOnly = useReadOnly();
  const chooser = useRef<HTMLInputElement>(null);
  const { percentage, attach } = useUpload(block, storage);
  const preview = usePreview(address, storage);
  const isUploading = percentage !== null;
  return (
    <>
      {canAttach && !isReadOnly && (
        <div className={css.attachment}>
          <input
            ref={chooser}
            type="file"
            accept="image/*"
            hidden
            onChange={({ target }) => {
              if (target.files?.[0]) attach(target.files[0]);
              // Without this, the same file chosen again would not count as a change.
              target.value = "";
            }}
          />
          <AppText
            isClickable={!isUploading}
            leftIcon={Assets.icons.attachment}
            iconSize={16}
            color="var(--primary_text)"
            onPress={() => chooser.current?.click()}
          >
            {isUploading ? `Uploading ${percentage}%` : "Attach image"}
          </AppText>
          {address && (
            <AppText
              isClickable
              leftIcon={Assets.icons.delete}
              iconSize={16}
              color="var(--problem)"
              onPress={() => block.write({ [QuantumConfig.IMAGE_URL_PROPERTY]: null })}
            >
              Remove
            </AppText>
          )}
        </div>
      )}
      {preview && <img className={css.preview} src={preview} alt="Uploaded preview" />}
    </>
  );
}

function useUpload(block: Block, { workspaceid, S3uploadRequest }: Partial<AttachedPictureProps>) {
  const [percentage, setPercentage] = useState<number | null>(null);

  async function attach(file: File) {
    setPercentage(0);
    try {
      const address = await storePicture(file, {
        storedName: `${Date.now()}_${file.name}`,
        contentType: file.type,
        workspaceid,
        S3uploadRequest,
        onProgress: setPercentage,
      });
      block.write({ [QuantumConfig.IMAGE_URL_PROPERTY]: address });
    } catch (error) {
      console.error("Error uploading image:", error);
    }
    setPercentage(null);
  }
  return { percentage, attach };
}

function usePreview(address: string | null | undefined, { workspaceid, S3downloadUrlRequest }: PictureStorage) {
  const [preview, setPreview] = useState<string>();
  useEffect(() => {
    setPreview(undefined);
    if (!address) return;
    let isShown = true;
    signedPicture(storedNameIn(address), { workspaceid, S3downloadUrlRequest })
      .then((signed) => isShown && setPreview(signed))
      .catch((error) => console.error("Error fetching image preview URL:", error));
    return () => {
      isShown = false;
    };
  }, [address, workspaceid, S3downloadUrlRequest]);
  return preview;
}

/** In the address a blank or an umlaut of the file's name is written in another way. */
function storedNameIn(address: string) {
  const segment = address.split("/").at(-1) ?? "";
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}
