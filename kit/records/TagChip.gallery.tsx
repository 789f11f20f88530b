/*
 * Shows the chip in its normal and its quiet look, with icons, colours, a progress indicator and a
 * long label.
 */
import { Assets } from "@kit/foundation/Assets";
import { TagChip } from "./TagChip";

/**
 * The chip `Learning` passes an icon as well, but the progress indicator takes its place.
 */
export const Kinds = () => (
  <div style={{ display: "flex", flexWrap: "wrap" }}>
    <TagChip label="Contracts" />
    <TagChip label="12 members" leftIcon={Assets.icons.agent} fontColor="var(--darkGrey)" />
    <TagChip label="Learning" leftIcon={Assets.icons.agent} showProgressIndicator />
    <TagChip label="Failed" fontColor="var(--red)" borderColor="var(--red)" />
    <TagChip label="Supplier contracts" fontColor="#7033AD" preventTranslation />
    <TagChip label="Summaries of supplier contracts for the northern region" preventTranslation />
  </div>
);

/**
 * Three chips in two columns fill two rows. Quiet chips have no margin, so the grid alone places
 * them.
 */
export const Quiet = () => (
  <div style={{ display: "grid", gridTemplateColumns: "1fr 1fr", maxWidth: 300 }}>
    <TagChip label="Knowledge" leftIcon={Assets.icons.notes} isQuiet />
    <TagChip label="Functions" leftIcon={Assets.icons.functions} isQuiet />
    <TagChip label="3 more skills" leftIcon={Assets.icons.horizontalOption} isQuiet />
  </div>
);
