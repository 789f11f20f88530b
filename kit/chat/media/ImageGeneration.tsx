import { AppTouchable } from "@kit/foundation/AppTouchable";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import css from "./media.module.css";
import { saveFile } from "./openAddress";
import { type FileStorage, useStoredFiles } from "./useStoredFiles";

export interface ImageGenerationProps extends FileStorage {
  /** Storage keys. */
  _urls?: readonly string[];
  /** The address of the chosen image. */
  selectedImage?: string | null;
  onImageSelected?: (address: string | null, key: string | null) => void;
}

/** A file's address without its signature, which differs each time. */
const unsigned = (address?: string | null) => address?.split("?")[0];

/** The images that an agent made. Of several the user may choose one to refine. */
export function ImageGeneration({ _urls = [], selectedImage, onImageSelected, ...storage }: ImageGenerationProps) {
  const images = useStoredFiles([...new Set(_urls)], storage);
  if (images.length === 0) return null;

  return (
    <div className={css.images}>
      {images.map(({ key, address }) => {
        const isChosen = Boolean(address) && unsigned(address) === unsigned(selectedImage);
        const picture = <img src={address} alt="vq_image" />;
        return (
          <div key={key} className={css.image} data-chosen={isChosen}>
            {images.length === 1 ? (
              picture
            ) : (
              <AppTouchable
                aria-pressed={isChosen}
                accessibilityLabel={key.slice(key.lastIndexOf("/") + 1)}
                onPress={() => (isChosen ? onImageSelected?.(null, null) : onImageSelected?.(address ?? null, key))}
              >
                {picture}
              </AppTouchable>
            )}
            <AppIcon
              icon={Assets.icons.download}
              size={24}
              isClickable
              tooltip="Download"
              onPress={() => saveFile(address, "vq_image.png")}
            />
          </div>
        );
      })}
    </div>
  );
}
