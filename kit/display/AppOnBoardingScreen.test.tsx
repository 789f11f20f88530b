import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppOnBoardingScreen } from "./AppOnBoardingScreen";
import { type OnBoardingFormProps, OnBoardingScreen, type OnBoardingSubmitProps } from "./OnBoardingScreen";

const Form = ({ children, initialValues, onSubmit }: OnBoardingFormProps) => (
  <form
    onSubmit={(event) => {
      event.preventDefault();
      onSubmit(initialValues);
    }}
  >
    {children}
  </form>
);
const Submit = ({ title }: OnBoardingSubmitProps) => <button type="submit">{title}</button>;

it("goes back by the marks of earlier steps, and forward by submitting alone", () => {
  const setSliderIndex = vi.fn();
  const onFormSubmit = vi.fn();
  const onOnBoardingSubmit = vi.fn();
  const onScreenOpen = vi.fn();
  const step = (isLast: boolean) => (
    <OnBoardingScreen
      key={String(isLast)}
      isLast={isLast}
      formInitialValues={{ isLast }}
      ContainerComponent={Form}
      ContainerActionComponent={Submit}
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
  rerender(screenAt(3));
  fireEvent.click(screen.getByText("Get started"));
  expect([onFormSubmit.mock.calls, onOnBoardingSubmit.mock.calls]).toEqual([
    [[{ isLast: false }]],
    [[{ isLast: true }]],
  ]);
  expect(onScreenOpen.mock.calls).toEqual([[3], [4]]);
});
