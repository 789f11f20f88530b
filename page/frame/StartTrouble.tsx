import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { ActionButton } from "@page/controls/ActionButton";
import { wrongClock } from "@page/session/troubles";
import { useSignOut } from "@page/state/useSignOut";
import { useContext } from "react";
import { AppRootContext } from "./AppRootContext";
import { DragStrip } from "./layout/DragStrip";
import css from "./StartTrouble.module.css";

interface StartTroubleProps {
  icon?: IconDefinition;
  caption: string;
  /** Tells the person what they can do. */
  advice?: string;
  canSignOut?: boolean;
}

/** Shown while the page can't go on. The page tries again by itself, and the person can sign out. */
export function StartTrouble({
  icon = Assets.icons.networkError,
  caption,
  advice = caption === wrongClock ? "Trying again." : "Trying again. Please check your connection if this takes long.",
  canSignOut = true,
}: StartTroubleProps) {
  const signOut = useSignOut(useContext(AppRootContext).setCurrentView);
  return (
    <div className={css.trouble}>
      <DragStrip />
      <AppPlaceholderView
        icon={icon}
        mainCaption={caption}
        headingLevel={1}
        subCaption={advice}
        wrapperStyle={{ height: "auto" }}
      />
      {canSignOut && <ActionButton title="Logout" isSecondary onPress={signOut} />}
    </div>
  );
}
