/*
 * Shows the uploader empty, filled, uploading and disabled, and in its wide form. A wrapper plays
 * the caller's part and keeps the address of the picture.
 */
import { Assets } from "@kit/foundation/Assets";
import { useState } from "react";
import { IconUploader, type IconUploaderProps } from "./IconUploader";

/**
 * A picked file becomes an object URL that the browser can show at once, without an upload.
 * Removing passes null, which empties the box again.
 */
function Chosen(props: IconUploaderProps) {
  const [address, setAddress] = useState(props.imagePath);
  return (
    <IconUploader
      {...props}
      imagePath={address}
      onFileSelection={(file) => setAddress(file && URL.createObjectURL(file))}
    />
  );
}

export const Empty = () => <Chosen />;
export const Filled = () => <Chosen imagePath={Assets.social.google} />;
export const Uploading = () => <IconUploader isFileUploadInProgress fileUploadProgress={42} />;
export const LargeLogo = () => <Chosen isLargeLogo />;
export const LargeLogoFilled = () => <Chosen isLargeLogo imagePath={Assets.logo} forcedImgRadius={5} />;
export const Disabled = () => <Chosen disabled imagePath={Assets.social.google} />;
