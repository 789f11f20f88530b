import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppOnBoardingScreen } from "./AppOnBoardingScreen";
import { OnBoardingScreen } from "./OnBoardingScreen";

it("goes back by the marks of earlier steps, and forward by submitting alone", async () => {
  const setSliderIndex = vi.fn();
  const onFormSubmit = vi.fn();
  const onOnBoardingSubmit = vi.fn();
  const onScreenOpen = vi.fn(() => "what a handler returns is its own business");
  const step = (isLast: boolean) => (
    <OnBoardingScreen
      key={String(isLast)}
      isLast={isLast}
      formInitialValues={{ isLast }}
      isEnabledOnFilled
      {...{ onFormSubmit, onOnBoardingSubmit }}
    />
  );
  const steps = [step(false), step(false), step(true)];
  const screenAt = (sliderIndex: number) => (
    <AppOnBoardingScreen sliderItems={steps} {...{ sliderIndex, setSliderIndex, onScreenOpen }} />
  );
  const { container, rerender } = render(screenAt(2));
  for (const mark of container.querySelectorAll("svg")) fireEvent.click(mark);
  expect(setSliderIndex.mock.calls).toEqual([[1]]);
  fireEvent.click(screen.getByText("Next"));
  await waitFor(() => expect(onFormSubmit.mock.calls).toEqual([[{ isLast: false }]]));
  rerender(screenAt(3));
  fireEvent.click(screen.getByText("Get started"));
  await waitFor(() => expect(onOnBoardingSubmit.mock.calls).toEqual([[{ isLast: true }]]));
  expect(onScreenOpen.mock.calls).toEqual([[3], [4]]);
});
