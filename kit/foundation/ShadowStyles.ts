import type { CSSProperties } from "react";

const shadowIn = (colour: string): CSSProperties => ({
  boxShadow: `3px 3px 4.84px color-mix(in srgb, ${colour} 30%, transparent)`,
});

/** The one shadow of everything that is raised. */
export const ShadowStyles = {
  genericShadowStyle: shadowIn("#000"),
  generateShadowStyleWithColor: shadowIn,
};
