import { AppTouchable } from "@kit/foundation/AppTouchable";
import { useRef, useState } from "react";
import css from "./media.module.css";

export interface VideoThumbnailProps {
  videoUrl?: string;
  handleClick?: () => void;
}

/** A video's first frame with a play mark over it. Nothing shows until the frame is there. */
export function VideoThumbnail({ videoUrl, handleClick }: VideoThumbnailProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [drawnAddress, setDrawnAddress] = useState<string>();
  const isDrawn = drawnAddress === videoUrl;

  function drawFrame(video: HTMLVideoElement) {
    if (!canvas.current) return;
    canvas.current.width = video.videoWidth;
    canvas.current.height = video.videoHeight;
    canvas.current.getContext("2d")?.drawImage(video, 0, 0);
    setDrawnAddress(videoUrl);
  }

  return (
    <>
      {!isDrawn && (
        <video
          className={css.unseen}
          src={videoUrl}
          crossOrigin="anonymous"
          preload="auto"
          muted
          aria-hidden
          onLoadedData={(event) => drawFrame(event.currentTarget)}
        />
      )}
      <AppTouchable className={css.thumbnail} hidden={!isDrawn} accessibilityLabel="Play video" onPress={handleClick}>
        <canvas ref={canvas} role="img" aria-label="Video thumbnail" />
        <svg className={css.playMark} viewBox="0 0 60 60" aria-hidden="true">
          <path d="M24 19v22l18-11z" />
        </svg>
      </AppTouchable>
    </>
  );
}
