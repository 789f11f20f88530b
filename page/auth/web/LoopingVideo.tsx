import { useEffect, useRef } from "react";
import css from "./LoopingVideo.module.css";

const pauseMs = 1000;

/** A video that repeats by itself, with a pause after each time. */
export function LoopingVideo({ source }: { source: string }) {
  const video = useRef<HTMLVideoElement>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function playAgain() {
    const { current } = video;
    if (!current) return;
    current.currentTime = 0;
    timer.current = setTimeout(() => void current.play(), pauseMs);
  }

  return (
    <video
      ref={video}
      className={css.video}
      src={source}
      autoPlay={!matchMedia("(prefers-reduced-motion: reduce)").matches}
      muted
      playsInline
      onEnded={playAgain}
      aria-hidden
    />
  );
}
