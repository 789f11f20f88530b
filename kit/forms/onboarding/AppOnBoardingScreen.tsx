import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppSlider } from "@kit/layout/AppSlider";
import { type ReactNode, useEffect } from "react";

export interface AppOnBoardingScreenProps {
  /** The steps, as a rule `OnBoardingScreen` elements. */
  sliderItems?: readonly ReactNode[];
  /** The step shown, counted from 1. */
  sliderIndex?: number;
  /** Called when the user goes back to an earlier step. */
  setSliderIndex?: (index: number) => void;
  /** Called with the number of the next step. */
  onScreenOpen?: (index: number) => void;
  /** Subtracted from the window's height. */
  heightOffset?: number;
}

/** Shows one step at a time. Submitting a step leads to the next; a press on a mark leads back. */
export function AppOnBoardingScreen({
  sliderItems,
  sliderIndex = 1,
  setSliderIndex,
  onScreenOpen,
  heightOffset = 0,
}: AppOnBoardingScreenProps) {
  useEffect(() => {
    onScreenOpen?.(sliderIndex + 1);
  }, [sliderIndex, onScreenOpen]);
  return (
    <AppBaseScreen isScrollable={false}>
      <AppSlider
        items={sliderItems}
        index={sliderIndex}
        isIndicatorComponentClickableToMoveForward={false}
        onIndicatorClick={setSliderIndex}
        styleSliderWrapper={{ height: `calc(100vh - ${heightOffset}px)`, overflowY: "auto" }}
      />
    </AppBaseScreen>
  );
}
