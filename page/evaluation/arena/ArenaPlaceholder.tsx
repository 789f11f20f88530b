import { Assets } from "@kit/foundation/Assets";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";

/** Shown instead of the battles or their results until a mode is selected. */
export const ArenaPlaceholder = ({ mainCaption = "Please select an agent mode" }) => (
  <AppPlaceholderView
    icon={Assets.icons.orbit}
    mainCaption={mainCaption}
    subCaption="The arena compares only agents of the same type"
    wrapperStyle={{ flex: 1, minHeight: 250 }}
  />
);
