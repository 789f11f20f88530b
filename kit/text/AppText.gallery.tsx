/*
 * Examples of AppText, each a component without props that fixes one variant: weight, icons,
 * emoji, progress colours, pressing, line limit, typing and Markdown. Texts are written inline, so
 * an example needs no data from outside.
 */
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "./AppText";

const { agent, close, info } = Assets.icons;

export const Plain = () => <AppText>Notice periods of the northern region</AppText>;
export const Bold = () => <AppText fontWeight="bold">Notice periods of the northern region</AppText>;
export const Icons = () => (
  <AppText leftIcon={agent} rightIcon={close} iconSize={18} onRightIconPress={() => {}} accessibilityLabel="Remove">
    Contract reviewer
  </AppText>
);
export const Emoji = () => (
  <AppText leftIcon={agent} emoji="🚚" iconSize={18}>
    Freight
  </AppText>
);
/**
 * One text for each share, on the same scale as the caption: 0.2 gives "20 % done" and 1 gives
 * "100 % done".
 */
export const TrafficLights = () =>
  [0.2, 0.5, 1].map((share) => (
    <AppText key={share} leftIcon={info} iconSize={18} trafficLightValue={share}>
      {`${share * 100} % done`}
    </AppText>
  ));
export const Clickable = () => (
  <AppText isClickable leftIcon={info} iconSize={18}>
    Read more about notice periods
  </AppText>
);
/**
 * The narrow wrapper matters: at full width the sentence could fit into two lines and the limit
 * wouldn't show.
 */
export const TwoLines = () => (
  <AppText numberOfLines={2} wrapperStyle={{ width: 220 }}>
    Summarises an account before a meeting: open offers, contacts, last conversations, complaints and what was promised
  </AppText>
);
export const Typed = () => <AppText showTypingEffect>Three of the eleven contracts allow a rise.</AppText>;
export const Markdown = () => <AppText renderMarkdown>{"A **bold** word and a [link](https://a.example)."}</AppText>;
