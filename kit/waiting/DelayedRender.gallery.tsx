import { AppText } from "@kit/text/AppText";
import { DelayedRender } from "./DelayedRender";

export const TwoSeconds = () => (
  <DelayedRender>
    <AppText>The content</AppText>
  </DelayedRender>
);
