import { useEffect } from "react";
import type { Presence, SharedConnection } from "./SharedEditor";

/** Tells the others who is here, for as long as the editor is on screen. */
export function usePresence(connection: SharedConnection | undefined, isPublished: boolean, name = "") {
  const awareness = isPublished ? connection?.awareness : undefined;

  useEffect(() => {
    if (!awareness) return;
    // Sets a whole record, because single fields are ignored while there is none. Fields such as the caret stay.
    awareness.setLocalState({ ...awareness.getLocalState(), ...randomColours() });
    return () => awareness.setLocalState(null);
  }, [awareness]);

  useEffect(() => awareness?.setLocalStateField("name" satisfies keyof Presence, name), [awareness, name]);
}

/** All colours have the same lightness, so that each can be seen on a light and on a dark page. */
function randomColours(): Pick<Presence, "color" | "alphaColor"> {
  const colour = `65% 0.17 ${Math.floor(Math.random() * 360)}`;
  return { color: `oklch(${colour})`, alphaColor: `oklch(${colour} / 0.5)` };
}
