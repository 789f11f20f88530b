import { AppText } from "@kit/text/AppText";
import { useState } from "react";
import css from "./media.module.css";
import { saveFile } from "./openAddress";
import { type FileStorage, useStoredFiles } from "./useStoredFiles";
import { VideoThumbnail } from "./VideoThumbnail";

export interface VideoGenerationProps extends FileStorage {
  /** Storage keys: the video without sound, then with it. */
  _urls?: readonly string[];
  /** The address of the chosen video. */
  selectedVideo?: string | null;
  onVideoSelected?: (address: string | null, key: string | null) => void;
}

/** The video that an agent made, to play in place, and both its versions to save. */
export function VideoGeneration({
  _urls = [],
  selectedVideo = null,
  onVideoSelected,
  ...storage
}: VideoGenerationProps) {
  const videos = useStoredFiles(_urls, storage);
  const [playedAddress, setPlayedAddress] = useState<string>();
  const sounded = videos[1];
  const isChosen = Boolean(sounded?.address) && sounded?.address === selectedVideo;

  function press() {
    if (!sounded?.address) return;
    if (isChosen) return onVideoSelected?.(null, null);
    onVideoSelected?.(sounded.address, sounded.key);
    setPlayedAddress(sounded.address);
  }

  if (videos.length === 0) return null;
  return (
    <div className={css.videos}>
      {sounded && (
        <div className={css.video} data-chosen={isChosen}>
          {playedAddress && playedAddress === sounded.address ? (
            // biome-ignore lint/a11y/useMediaCaption: generated videos have no captions
            <video src={playedAddress} controls autoPlay />
          ) : (
            <VideoThumbnail videoUrl={sounded.address} handleClick={press} />
          )}
        </div>
      )}
      {videos.map(({ address }, position) => (
        <AppText
          // biome-ignore lint/suspicious/noArrayIndexKey: the place tells the two versions apart
          key={position}
          preventTranslation
          isClickable
          fontWeight="bold"
          clickableViewWrapperStyle={{ marginRight: 20 }}
          onPress={() => saveFile(address, "vq_video.mp4")}
        >
          {position === 0 ? "🔇 Download video without audio" : "🔉 Download video with audio"}
        </AppText>
      ))}
    </div>
  );
}
