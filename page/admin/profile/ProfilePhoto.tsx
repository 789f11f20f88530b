import { IconUploader } from "@kit/fields/IconUploader";
import { extensionOf } from "@kit/foundation/extensionOf";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUserPhoto } from "@page/controls/useUserPhoto";
import { uploadFile } from "@page/data/services/uploadFile";
import { useRef, useState } from "react";
import css from "./profile.module.css";
import type { UserUpdate } from "./useUserUpdate";

interface ProfilePhotoProps {
  /** The name of the stored photo. */
  image?: string | null;
  handleUserUpdate: UserUpdate;
}

/** The user's photo. A press on it chooses another one. */
export function ProfilePhoto({ image, handleUserUpdate }: ProfilePhotoProps) {
  const toast = useToast();
  const [isRemoving, setIsRemoving] = useState(false);
  const { photo } = useUserPhoto(isRemoving ? null : image);
  /** The progress of the upload in percent. Undefined when there is none. */
  const [progress, setProgress] = useState<number>();
  const newestUpload = useRef<AbortController>(undefined);

  async function remove() {
    setIsRemoving(true);
    await handleUserUpdate("image", null);
    setIsRemoving(false);
  }

  async function upload(file: File) {
    // When a second photo is chosen, the first upload ends.
    newestUpload.current?.abort();
    const ending = new AbortController();
    newestUpload.current = ending;
    setProgress(0);
    try {
      const name = `${Date.now()}${file.name}`;
      await uploadFile(file, {
        filename: `root/${name}`,
        importType: "imported-image",
        contentType: extensionOf(file.name),
        onProgress: setProgress,
        signal: ending.signal,
      });
      setProgress(undefined);
      const isStored = await handleUserUpdate("image", name);
      if (isStored) toast.show("Profile image uploaded successfully!", { placement: "top", type: "success" });
    } catch (error) {
      if (ending.signal.aborted) return;
      console.error("Error uploading profile image", error);
      setProgress(undefined);
      toast.show("Failed to upload profile image", { placement: "top", type: "danger" });
    }
  }

  return (
    <div className={css.photo}>
      <IconUploader
        isLargeLogo
        imagePath={photo}
        isFileUploadInProgress={progress !== undefined}
        fileUploadProgress={progress}
        onFileSelection={(file) => void (file ? upload(file) : remove())}
        forcedImgWidth={128}
        forcedImgHeight={128}
        forcedImgRadius={64}
        style={{ width: 128, height: 128, borderRadius: 64 }}
      />
    </div>
  );
}
