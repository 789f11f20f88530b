import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppContactForm } from "./AppContactForm";

const submitButton = () => screen.getByRole<HTMLButtonElement>("button", { name: "Submit" });
const write = (text: string) => fireEvent.change(screen.getByLabelText("Message"), { target: { value: text } });

it("hands the enquiry over once the message is long enough, and says what is missing until then", async () => {
  const onSubmitEvent = vi.fn();
  render(<AppContactForm email="ada@example.com" enquiryType="Prices" onSubmitEvent={onSubmitEvent} />);
  write("Too short");
  fireEvent.click(submitButton());
  await screen.findByText("Message must be at least 10 characters");
  expect(document.activeElement).toBe(screen.getByLabelText("Message"));
  expect(onSubmitEvent).not.toHaveBeenCalled();

  write("Long enough");
  fireEvent.click(submitButton());
  await waitFor(() => expect(onSubmitEvent).toHaveBeenCalledOnce());
  expect(onSubmitEvent).toHaveBeenCalledWith({
    email: "ada@example.com",
    enquiryType: "Prices",
    message: "Long enough",
  });
});
