/*
 * Draws a JSON value as nested lists whose branches open and close. `Entries` turns the members of
 * a holder into `Node`s; a `Node` is either a leaf or a `Branch`, and an open `Branch` calls
 * `Entries` again one level deeper. Closed branches draw nothing inside, which keeps large values
 * cheap. Each branch keeps its own open state, while colour and opening level are passed down
 * unchanged in `options`.
 */
import { AppText } from "@kit/text/AppText";
import { useState } from "react";
import css from "./AppJSONViewer.module.css";

export interface AppJSONViewerProps {
  /**
   * Undefined leaves the tree empty, while null is drawn as a leaf.
   */
  json?: unknown;
  fontColor?: string;
  /** Records and lists are open at first when their level is lower than this. The members of `json` have level 1. */
  minLevelExpanded?: number;
}

interface NodeProps {
  /** Absent for a range of a long list. */
  name?: string;
  value: unknown;
  level: number;
  options: Required<Omit<AppJSONViewerProps, "json">>;
}

type Entry = [name: string | undefined, value: unknown];

/** A longer list or record shows its entries in ranges of this many. */
const rangeLength = 100;

/** A parsed JSON value as a tree to read. */
export function AppJSONViewer({ json, fontColor = "var(--font_color)", minLevelExpanded = 3 }: AppJSONViewerProps) {
  const options = { fontColor, minLevelExpanded };
  return (
    <ul className={css.tree} aria-label="json-tree">
      {isNested(json) ? (
        <Entries entries={entriesOf(json)} level={1} options={options} />
      ) : (
        json !== undefined && <Node value={json} level={1} options={options} />
      )}
    </ul>
  );
}

/**
 * The check for null is needed because its `typeof` is "object" too, and `Object.entries` would
 * throw on it.
 */
const isNested = (value: unknown): value is object => typeof value === "object" && value !== null;

/**
 * For a list, the names are the indexes as text, so its entries are drawn like those of a record.
 */
const entriesOf = (value: object): Entry[] => Object.entries(value);

function Entries({ entries, level, options }: { entries: Entry[]; level: number; options: NodeProps["options"] }) {
  // Exactly 100 entries are still drawn directly; 101 give the ranges [0 … 99] and [100 … 100].
  if (entries.length <= rangeLength) {
    return entries.map(([name, value]) => (
      <Node key={name} name={name} value={value} level={level} options={options} />
    ));
  }
  // For 250 entries, 2.5 is rounded up to 3 ranges, which start at 0, 100 and 200.
  const starts = Array.from({ length: Math.ceil(entries.length / rangeLength) }, (_, range) => range * rangeLength);
  // A range passes `level` on unchanged, so splitting a list doesn't alter which records inside it
  // start open. Its slice has at most 100 entries, so `Entries` doesn't split it again.
  return starts.map((start) => (
    <Branch
      key={start}
      caption={`[${start} … ${Math.min(start + rangeLength, entries.length) - 1}]`}
      entries={entries.slice(start, start + rangeLength)}
      isOpenAtFirst={false}
      level={level}
      options={options}
    />
  ));
}

function Node({ name, value, level, options }: NodeProps) {
  if (isNested(value)) {
    const entries = entriesOf(value);
    return (
      <Branch
        name={name}
        caption={Array.isArray(value) ? `[${entries.length}]` : `{${entries.length}}`}
        entries={entries}
        isOpenAtFirst={level < options.minLevelExpanded}
        level={level + 1}
        options={options}
      />
    );
  }
  // Quotes tell the text "1" from the number 1; `String` also writes null and booleans.
  return (
    <li className={css.leaf}>
      <Name name={name} options={options} />
      <AppText preventTranslation className={css.text} color={options.fontColor}>
        {typeof value === "string" ? `"${value}"` : String(value)}
      </AppText>
    </li>
  );
}

function Name({ name, options }: Pick<NodeProps, "name" | "options">) {
  // Compared with undefined because an empty key is a valid name in JSON and still gets its colon.
  if (name === undefined) return null;
  return (
    <AppText preventTranslation className={css.text} fontWeight="bold" color={options.fontColor}>
      {`${name} :`}
    </AppText>
  );
}

/**
 * Here `level` is that of the entries inside the branch, not of the branch itself.
 */
interface BranchProps extends Omit<NodeProps, "value"> {
  caption: string;
  entries: Entry[];
  isOpenAtFirst: boolean;
}

function Branch({ name, caption, entries, isOpenAtFirst, level, options }: BranchProps) {
  // `isOpenAtFirst` counts only when the branch is mounted; a later change of it has no effect.
  // Closing a branch unmounts those inside, so they return to their first state when it is opened
  // again.
  const [isOpen, setIsOpen] = useState(isOpenAtFirst);
  return (
    <li>
      <button type="button" className={css.branch} aria-expanded={isOpen} onClick={() => setIsOpen(!isOpen)}>
        <Name name={name} options={options} />
        <span className={css.caption}>{caption}</span>
      </button>
      {isOpen && entries.length > 0 && (
        <ul className={css.members}>
          <Entries entries={entries} level={level} options={options} />
        </ul>
      )}
    </li>
  );
}
