import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppChoice, type AppChoiceButtonProps } from "./AppChoice";

const received: AppChoiceButtonProps[] = [];
const Button = (props: AppChoiceButtonProps) => {
  received.push(props);
  return null;
};

it("marks only the cancel button of its caller's as a deletion", () => {
  const [onConfirm, onCancel] = [vi.fn(), vi.fn()];
  const handlers = { onConfirmButtonPress: onConfirm, onCancelButtonPress: onCancel };
  const { unmount } = render(<AppChoice AppChoiceButton={Button} actionButtonDisabled {...handlers} />);
  expect(received).toEqual([
    { title: "Confirm", onPress: onConfirm, isDisabled: true, style: undefined },
    { title: "Cancel", onPress: onCancel, isDeletion: true, style: undefined, wrapperStyle: { marginTop: 20 } },
  ]);
  unmount();
  render(<AppChoice actionButtonDisabled {...handlers} />);
  for (const button of screen.getAllByRole("button")) fireEvent.click(button);
  expect([onConfirm.mock.calls, onCancel.mock.calls]).toEqual([[], [[]]]);
});
