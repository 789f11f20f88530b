import { useId } from "react";
import css from "./LogoAnimation.module.css";

/** The product's mark, drawing itself again and again. */
export function LogoAnimation() {
  const gradient = useId();
  return (
    <svg width="38" height="36" viewBox="0 0 46 43" preserveAspectRatio="xMidYMid slice" aria-hidden="true">
      <linearGradient id={gradient} gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="43">
        <stop stopColor="var(--start_base_button_colour)" />
        <stop offset="1" stopColor="var(--end_base_button_colour)" />
      </linearGradient>
      <g stroke={`url(#${gradient})`} strokeLinecap="round" strokeLinejoin="round">
        <path className={css.mark} pathLength="1" strokeWidth="6" d="M6 9C10 22 16 31 23 37 30 31 36 22 40 9" />
        <circle className={css.dot} pathLength="1" strokeWidth="5" cx="23" cy="10" r="2.5" />
      </g>
    </svg>
  );
}
