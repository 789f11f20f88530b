/*
 * Examples of the screen frame with scrolling and with fixed content, and of the top bar alone
 * with a long title.
 */
import { AppText } from "@kit/text/AppText";
import { AppBaseScreen } from "./AppBaseScreen";
import { AppTopBar } from "./AppTopBar";

const frame = { height: 120, border: "var(--hairline)" };
const lines = Array.from({ length: 12 }, (_, line) => `Line ${line + 1}`);

export const Scrolling = () => (
  <AppBaseScreen isTopBarDisplayed canNavigateBack style={frame} contentContainerStyle={{ padding: 10 }}>
    {lines.map((line) => (
      <AppText key={line} isClickable>
        {line}
      </AppText>
    ))}
  </AppBaseScreen>
);
export const Fixed = () => (
  <AppBaseScreen isScrollable={false} isTopBarDisplayed isNotificationDisplayed={false} style={frame}>
    <AppText>What is taller than the frame is cut.</AppText>
  </AppBaseScreen>
);
export const TitleBar = () => <AppTopBar topBarTitle="Notifications of the whole workspace" canNavigateBack />;
