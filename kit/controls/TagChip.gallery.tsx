import { Assets } from "@kit/foundation/Assets";
import { TagChip } from "./TagChip";

export const Kinds = () => (
  <div style={{ display: "flex", flexWrap: "wrap" }}>
    <TagChip label="Contracts" />
    <TagChip label="12 members" leftIcon={Assets.icons.agent} fontColor="var(--darkGrey)" />
    <TagChip label="Learning" leftIcon={Assets.icons.agent} showProgressIndicator />
    <TagChip label="Failed" fontColor="var(--red)" borderColor="var(--red)" />
    <TagChip label="Summaries of supplier contracts for the northern region" preventTranslation />
  </div>
);
