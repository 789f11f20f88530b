import { Assets } from "@kit/foundation/Assets";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { ActionButton } from "@page/controls/ActionButton";
import { DragStrip } from "./layout/DragStrip";
import { useSignOut } from "./layout/useSignOut";
import css from "./StartTrouble.module.css";

interface StartTroubleProps {
  caption: string;
  /** What the person can do. */
  advice?: string;
}

/** Shown while the page can't begin, with the way out. */
export function StartTrouble({
  caption,
  advice = "Trying again. Please check your connection if this takes long.",
}: StartTroubleProps) {
  const signOut = useSignOut();
  return (
    <div className={css.trouble}>
      <DragStrip />
      <AppPlaceholderView
        icon={Assets.icons.networkError}
        mainCaption={caption}
        subCaption={advice}
        wrapperStyle={{ height: "auto" }}
      />
      <ActionButton title="Logout" isSecondary onPress={signOut} />
    </div>
  );
}
