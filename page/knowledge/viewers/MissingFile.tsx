import { Assets } from "@kit/foundation/Assets";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";

/** Shown in place of a file that can't be loaded. */
export const MissingFile = () => (
  <AppPlaceholderView
    icon={Assets.icons.orbit}
    size={30}
    mainCaption="DocumentDoesNotExistCaption"
    subCaption="DocumentDoesNotExistSubCaption"
    wrapperStyle={{ width: 300, height: 200, margin: "auto" }}
  />
);
