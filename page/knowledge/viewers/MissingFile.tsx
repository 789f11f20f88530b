import { Assets } from "@kit/foundation/Assets";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";

/** In place of a file that can't be had. */
export const MissingFile = () => (
  <AppPlaceholderView
    icon={Assets.icons.orbit}
    size={30}
    mainCaption="DocumentDoesNotExistCaption"
    subCaption="DocumentDoesNotExistSubCaption"
    wrapperStyle={{ width: 300, height: 200, margin: "auto" }}
  />
);
