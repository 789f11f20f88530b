import { useTheme } from "@kit/foundation/theme/theme";
import { useEffect, useEffectEvent, useRef } from "react";
import css from "./Confetti.module.css";

const burstCount = 20;

/** Confetti that falls once over the whole window. */
export function Confetti({ onEnd }: { onEnd: () => void }) {
  const { theme } = useTheme().currentTheme;
  const canvas = useRef<HTMLCanvasElement>(null);
  const end = useEffectEvent(onEnd);
  const getColours = useEffectEvent(() =>
    [theme.primary, theme.primary_soft, theme.primary_medium, theme.white].map(opaque),
  );

  useEffect(() => {
    let stop = () => {};
    let isShown = true;
    async function fall() {
      const { default: confetti } = await import("canvas-confetti");
      if (!canvas.current || !isShown) return;
      const burst = confetti.create(canvas.current, { resize: true, disableForReducedMotion: true });
      stop = burst.reset;
      const bursts = Array.from({ length: burstCount }, (_, index) =>
        burst({
          particleCount: 2000 / burstCount,
          origin: { x: (index + 0.5) / burstCount, y: -0.1 },
          angle: 270,
          spread: 40,
          startVelocity: 12,
          decay: 0.99,
          drift: 0,
          gravity: 0.1,
          colors: getColours(),
        }),
      );
      await Promise.all(bursts);
    }
    fall()
      .catch((error) => console.error("Error showing the confetti:", error))
      .finally(() => isShown && end());
    return () => {
      isShown = false;
      stop();
    };
  }, []);

  return <canvas ref={canvas} className={css.confetti} aria-hidden />;
}

/** The animation can't draw transparent colours, so they are mixed with white. */
function opaque(colour: string): string {
  if (colour.startsWith("#")) return colour;
  const [red = 0, green = 0, blue = 0, alpha = 1] = (colour.match(/[\d.]+/g) ?? []).map(Number);
  const digits = [red, green, blue].map((channel) => Math.round(255 + (channel - 255) * alpha).toString(16));
  return `#${digits.map((digit) => digit.padStart(2, "0")).join("")}`;
}
