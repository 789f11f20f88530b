import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { DatePicker } from "./DatePicker";

it("reports a typed day when it is one, at the old time, and forgets half a day", () => {
  const onChange = vi.fn();
  render(<DatePicker value={new Date(2025, 10, 5, 23, 59)} onChange={onChange} />);
  const field = screen.getByRole<HTMLInputElement>("textbox");
  fireEvent.change(field, { target: { value: "31/12/202" } });
  expect(onChange).not.toHaveBeenCalled();
  fireEvent.blur(field);
  expect(field.value).toBe("05/11/2025");
  fireEvent.change(field, { target: { value: "31/12/2025" } });
  expect(onChange).toHaveBeenCalledExactlyOnceWith(new Date(2025, 11, 31, 23, 59));
});
