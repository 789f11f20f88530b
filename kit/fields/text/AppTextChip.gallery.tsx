/*
 * Samples of the chip for viewing; none passes a delete handler, so pressing the delete icon
 * changes nothing.
 */
import { Assets } from "@kit/foundation/Assets";
import { AppTextChip } from "./AppTextChip";

export const States = () => (
  <div style={{ display: "flex", flexWrap: "wrap", gap: 10 }}>
    <AppTextChip label="Contracts" />
    <AppTextChip label="Contracts" isTagDeletable />
    <AppTextChip label="Setting up" showProgressIndicator />
    <AppTextChip label="12 members" leftIcon={Assets.icons.agent} iconSize={12} />
    <AppTextChip label="Tinted" backgroundColor="var(--lightGrey)" borderColor="transparent" fontWeight="bold" />
  </div>
);
/**
 * The box of 260 pixels makes the label compete with the delete icon for room.
 */
export const LongText = () => (
  <div style={{ width: 260 }}>
    <AppTextChip label="A chip with a label that is longer than the place it stands in" isTagDeletable />
  </div>
);
