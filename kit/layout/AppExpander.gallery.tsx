/*
 * Examples of the expander in its different states: closed, open from the start, disabled,
 * vertical, with a long title, with details and steered from outside. They share one piece of
 * content, so that they differ only in their props. Only the last one keeps state of its own.
 */
import { AppButton } from "@kit/buttons/AppButton";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { useState } from "react";
import { AppExpander } from "./AppExpander";

const content = <AppText>The settings of this section.</AppText>;

export const Closed = () => (
  <AppExpander title="Functions settings" icon={Assets.icons.functions}>
    {content}
  </AppExpander>
);
/**
 * `isExpandedOnLoad` only sets how it starts; no state is held here, unlike in
 * `OpenedFromOutside`.
 */
export const Open = () => (
  <AppExpander title="Knowledge settings" icon={Assets.icons.notes} isExpandedOnLoad>
    {content}
  </AppExpander>
);
export const Disabled = () => (
  <AppExpander title="Webpages (0)" icon={Assets.icons.internet} isEnabled={false}>
    {content}
  </AppExpander>
);
export const LongTitle = () => (
  <AppExpander title="Everything that the agent may read, write, call and remember while it answers a question">
    {content}
  </AppExpander>
);
export const Vertical = () => (
  <AppExpander
    title="Advanced"
    icon={Assets.icons.advanced}
    isVerticalMode
    forceIconColor
    expanderStyle={{ width: 80 }}
  >
    {content}
  </AppExpander>
);
/**
 * Stacked to compare the details: a short count, a longer name, and one marked with
 * `isDetailFault`.
 */
export const WithDetails = () => (
  <>
    <AppExpander title="Functions settings" icon={Assets.icons.functions} detail="4 functions">
      {content}
    </AppExpander>
    <AppExpander title="Hosting and Models" icon={Assets.icons.data} detail="VQ Drevant 1.5 Thinking">
      {content}
    </AppExpander>
    <AppExpander title="Agent instructions" icon={Assets.icons.agent} detail="1 to correct" isDetailFault>
      {content}
    </AppExpander>
  </>
);
export const OpenedFromOutside = () => {
  // Shared by both parts: the button can only set it to true, while the expander reports its own
  // changes through `onExpandedChange`, which keeps the two in step.
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <>
      <AppButton title="Hooks" onPress={() => setIsExpanded(true)} />
      <AppExpander title="Execution hooks settings" isExpanded={isExpanded} onExpandedChange={setIsExpanded}>
        {content}
      </AppExpander>
    </>
  );
};
