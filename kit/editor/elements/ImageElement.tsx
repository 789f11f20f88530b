import { AppActivityIndicator } from "@kit/foundation/AppActivityIndicator";
import { classNames } from "@kit/foundation/classNames";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import { useEffect, useState } from "react";
import { type RenderElementProps, useFocused, useSelected } from "slate-react";
import type { QuantumElement } from "../documentValues";
import { useUploadState } from "../UploadState";
import css from "./ImageElement.module.css";
import { type PictureStorage, signedPicture } from "./pictures";
import { useBlock } from "./useBlock";

export function ImageElement({ attributes, children, element, ...storage }: RenderElementProps & PictureStorage) {
  return (
    <div {...attributes}>
      <div contentEditable={false} className={css.picture} style={{ textAlign: element.textAlign as "left" }}>
        {element.isLoading ? (
          <Uploading element={element} {...storage} />
        ) : (
          <Picture key={`${element.url} ${element.isPrivate}`} element={element} {...storage} />
        )}
      </div>
      {children}
    </div>
  );
}

interface PictureProps extends PictureStorage {
  element: QuantumElement;
}

function Uploading({ element, ...storage }: PictureProps) {
  const { upload } = useUploadState();
  const isSentHere = upload?.fileName === element.url;
  return (
    <span className={css.uploading} role="status">
      <AppActivityIndicator visible size={24} containerStyle={{ flex: "none", width: 24 }} />
      <AppText preventTranslation color="var(--primary_text)">
        {`Uploading image - ${isSentHere ? upload?.percentage : 0}%`}
      </AppText>
      {!isSentHere && <Arrival element={element} {...storage} />}
    </span>
  );
}

/** Ends the loading state when the picture can be read: the person who sent it may have left before it arrived. */
function Arrival({ element, ...storage }: PictureProps) {
  const block = useBlock(element);
  const { address } = useAddress(element, storage);
  return address ? <img hidden src={address} alt="" onLoad={() => block.note({ isLoading: false })} /> : null;
}

function Picture({ element, ...storage }: PictureProps) {
  const isSelected = useSelected({ suppressThrow: true });
  const isFocused = useFocused();
  const translate = useTranslate();
  const { address, isMissing, giveUp } = useAddress(element, storage);
  if (isMissing) return <AppText color="var(--darkGrey)">This picture cannot be shown</AppText>;
  if (!address) return null;
  return (
    <img
      src={address}
      alt="img_edit"
      aria-label={translate("Picture")}
      className={classNames(css.image, isSelected && isFocused && css.selected)}
      onError={giveUp}
    />
  );
}

/** Pictures of the workspace lie in its storage, which signs an address for each reader. */
function useAddress({ url, isPrivate }: QuantumElement, { S3downloadUrlRequest, workspaceid }: PictureStorage) {
  const [signed, setSigned] = useState<string>();
  const [isMissing, setIsMissing] = useState(false);
  const giveUp = () => setIsMissing(true);

  useEffect(() => {
    if (!isPrivate || !url) return;
    let isShown = true;
    signedPicture(String(url), { S3downloadUrlRequest, workspaceid })
      .catch(() => undefined)
      .then((address) => {
        if (!isShown) return;
        setSigned(address);
        setIsMissing(!address);
      });
    return () => {
      isShown = false;
    };
  }, [url, isPrivate, S3downloadUrlRequest, workspaceid]);
  return { address: isPrivate ? signed : (url as string | undefined), isMissing, giveUp };
}
