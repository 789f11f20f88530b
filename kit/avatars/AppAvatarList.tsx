import { AppView } from "@kit/foundation/AppView";
import type { CSSProperties } from "react";
import { AppAvatar } from "./AppAvatar";

export interface AppAvatarListProps<Item extends object> {
  namesList?: readonly Item[];
  /** The field that names a record. */
  labelProperty?: string;
  avatarSize?: number;
  wrapperStyle?: CSSProperties;
}

/** A row of avatars, one for each record. */
export function AppAvatarList<Item extends object>({
  namesList = [],
  labelProperty = "label",
  avatarSize,
  wrapperStyle,
}: AppAvatarListProps<Item>) {
  return (
    <AppView style={{ flexDirection: "row", ...wrapperStyle }}>
      {namesList.map((item, position) => (
        <AppAvatar
          // biome-ignore lint/suspicious/noArrayIndexKey: two people may share a name, and an avatar has no state
          key={position}
          // The platform gives null for a name that nobody has typed.
          label={(item as Record<string, string | null | undefined>)[labelProperty] ?? undefined}
          size={avatarSize}
        />
      ))}
    </AppView>
  );
}
