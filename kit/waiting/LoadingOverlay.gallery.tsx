import { AppView } from "@kit/foundation/AppView";
import { AppText } from "@kit/text/AppText";
import { LoadingOverlay } from "./LoadingOverlay";

export const OverAScreen = () => (
  <AppView style={{ height: 200 }}>
    <AppText>Hidden until everything is there.</AppText>
    <LoadingOverlay />
  </AppView>
);
