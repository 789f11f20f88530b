import { AppPlaceholderView } from "@kit/display/AppPlaceholderView";
import { Assets } from "@kit/foundation/Assets";
import { ActionButton } from "@page/controls/ActionButton";
import css from "./AppContainer.module.css";
import { DragStrip } from "./layout/DragStrip";
import { useSignOut } from "./layout/useSignOut";

/** Shown while the user's record cannot be read; the page keeps trying. */
export function StartTrouble() {
  const signOut = useSignOut();
  return (
    <div className={css.trouble}>
      <DragStrip />
      <AppPlaceholderView
        icon={Assets.icons.networkError}
        mainCaption="Your account could not be loaded"
        subCaption="Trying again. Please check your connection if this takes long."
        wrapperStyle={{ height: "auto" }}
      />
      <ActionButton title="Logout" isSecondary onPress={signOut} />
    </div>
  );
}
