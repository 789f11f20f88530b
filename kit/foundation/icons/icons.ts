import { iconTable } from "./iconTable";

/** What AppIcon draws. Screens take it from `Assets`, never build it. */
export interface IconDefinition {
  /** Address of the drawing, which `placeDrawings` puts into the document. */
  readonly glyph: string;
}

type IconTable = typeof iconTable;
export type IconKey = IconTable[keyof IconTable][number];

const entries = Object.entries(iconTable).flatMap(([name, keys]) => {
  const definition: IconDefinition = { glyph: `#icon-${name}` };
  return keys.map((key) => [key, definition] as const);
});

// Without a prototype, so that a key made from a user's file name finds an icon or nothing.
const byKey = Object.assign(Object.create(null), Object.fromEntries(entries));

/** Typed keys give an icon; a key that is only known as text may give none. */
export const icons: Readonly<Record<IconKey, IconDefinition> & Record<string, IconDefinition | undefined>> = byKey;
