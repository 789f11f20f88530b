import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppContactForm } from "./AppContactForm";

const submitButton = () => screen.getByRole<HTMLButtonElement>("button", { name: "Submit" });
const write = (text: string) => fireEvent.change(screen.getByLabelText("Message"), { target: { value: text } });

it("hands the enquiry over once the message is long enough", async () => {
  const onSubmitEvent = vi.fn();
  render(<AppContactForm email="ada@example.com" enquiryType="Prices" onSubmitEvent={onSubmitEvent} />);
  write("Too short");
  fireEvent.blur(screen.getByLabelText("Message"));
  expect(await screen.findByText("Message must be at least 10 characters")).toBeDefined();
  expect(submitButton().disabled).toBe(true);

  write("Long enough");
  await waitFor(() => expect(submitButton().disabled).toBe(false));
  fireEvent.click(submitButton());
  await waitFor(() => expect(onSubmitEvent).toHaveBeenCalledOnce());
  expect(onSubmitEvent).toHaveBeenCalledWith({
    email: "ada@example.com",
    enquiryType: "Prices",
    message: "Long enough",
  });
});
