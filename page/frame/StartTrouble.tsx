import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { ActionButton } from "@page/controls/ActionButton";
import { wrongClock } from "@page/session/troubles";
import { DragStrip } from "./layout/DragStrip";
import { useSignOut } from "./layout/useSignOut";
import css from "./StartTrouble.module.css";

interface StartTroubleProps {
  icon?: IconDefinition;
  caption: string;
  /** What the person can do. */
  advice?: string;
  canSignOut?: boolean;
}

/** Shown while the page can't go on, with the way out. */
export function StartTrouble({
  icon = Assets.icons.networkError,
  caption,
  advice = caption === wrongClock ? "Trying again." : "Trying again. Please check your connection if this takes long.",
  canSignOut = true,
}: StartTroubleProps) {
  const signOut = useSignOut();
  return (
    <div className={css.trouble}>
      <DragStrip />
      <AppPlaceholderView icon={icon} mainCaption={caption} subCaption={advice} wrapperStyle={{ height: "auto" }} />
      {canSignOut && <ActionButton title="Logout" isSecondary onPress={signOut} />}
    </div>
  );
}
