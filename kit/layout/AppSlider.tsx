/*
 * Draws one page out of a list and, below it, one indicator per page. It keeps no state: a press
 * on an indicator is reported through `onIndicatorClick`, and the page changes when the caller
 * passes a new `index`. Page numbers count from 1 on the way in and on the way out.
 */
import { AppView } from "@kit/foundation/AppView";
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import type { ComponentType, CSSProperties, ReactNode } from "react";
import css from "./AppSlider.module.css";

export interface SliderIndicatorProps {
  icon: IconDefinition;
  isClickable: boolean;
  onPress: () => void;
  style: CSSProperties;
  accessibilityLabel: string;
}

export interface AppSliderProps {
  /**
   * An `index` outside the list, such as 4 with three items, draws no page, while the indicators
   * stay.
   */
  items?: readonly ReactNode[];
  /** The page shown, counted from 1. */
  index?: number;
  indicator?: boolean;
  /**
   * Drawn once per page in place of the default `AppIcon`. It has to apply `style` itself, as the
   * dimming of the other pages comes with it.
   */
  IndicatorComponent?: ComponentType<SliderIndicatorProps>;
  onIndicatorClick?: (index: number) => void;
  /** With false, only the indicators of earlier pages can be pressed. */
  isIndicatorComponentClickableToMoveForward?: boolean;
  styleSliderWrapper?: CSSProperties;
  styleIndicatorWrapper?: CSSProperties;
}

/** Shows one of several pages, above a row of indicators that lead to the others. */
export function AppSlider({
  items = [],
  index = 1,
  indicator = true,
  IndicatorComponent = AppIcon,
  onIndicatorClick,
  isIndicatorComponentClickableToMoveForward = true,
  styleSliderWrapper,
  styleIndicatorWrapper,
}: AppSliderProps) {
  return (
    <AppView style={styleSliderWrapper}>
      {items[index - 1]}
      {indicator && (
        <AppView className={css.indicators} style={styleIndicatorWrapper}>
          {items.map((_, position) => {
            // The array counts from 0 and the pages from 1. With `index` 2 and three items, the
            // numbers are 1, 2 and 3: the second is opaque, and if moving forward is off, 1 alone
            // is clickable.
            const number = position + 1;
            return (
              <IndicatorComponent
                key={number}
                icon={Assets.icons.uncheck}
                isClickable={isIndicatorComponentClickableToMoveForward || number < index}
                onPress={() => onIndicatorClick?.(number)}
                style={{ maxWidth: 24, margin: "0 20px", opacity: number === index ? 1 : 0.3 }}
                accessibilityLabel={String(number)}
              />
            );
          })}
        </AppView>
      )}
    </AppView>
  );
}
