import { AppPlaceholderView } from "@kit/display/AppPlaceholderView";
import { Assets } from "@kit/foundation/Assets";

/** Stands in for the screens that are still to be built. */
export const PlaceholderScreen = () => (
  <AppPlaceholderView
    icon={Assets.icons.cogWheel}
    mainCaption="This screen is not built yet"
    wrapperStyle={{ height: "100%", justifyContent: "center" }}
  />
);
