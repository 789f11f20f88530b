import { Assets } from "@kit/foundation/Assets";
import { SmallClickableIcon } from "./SmallClickableIcon";

export const RowActions = () => (
  <div style={{ display: "flex", gap: 15 }}>
    <SmallClickableIcon icon={Assets.icons.edit} tooltip="Edit" />
    <SmallClickableIcon icon={Assets.icons.delete} tooltip="Delete" color="var(--red)" />
    <SmallClickableIcon icon={Assets.icons.plus} tooltip="Add" size={18} />
  </div>
);
