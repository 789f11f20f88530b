import { Assets } from "@kit/foundation/Assets";
import { AppButtonMenu } from "./AppButtonMenu";

const options = [
  { id: "API", label: "API function", icon: Assets.icons.api },
  { id: "DB", label: "DB function", icon: Assets.icons.data },
  { isDivider: true },
  { id: "CHAT", label: "Chat function", icon: Assets.icons.quantumChat },
];

export const Standard = () => <AppButtonMenu mainActionLabel="New function" options={options} />;
export const RowAction = () => (
  <AppButtonMenu
    mainActionLabel="Edit"
    fontWeight="bold"
    labelStyle={{ fontSize: 12 }}
    chevronSize={12}
    chevronColor="var(--font_color)"
    options={options}
    menuItemIconSize={14}
    menuItemStyle={{ fontSize: "var(--extra_small_font_size)" }}
  />
);
export const WithoutOptions = () => <AppButtonMenu mainActionLabel="Edit" />;
