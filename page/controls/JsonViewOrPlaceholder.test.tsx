import { render, screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { JsonViewOrPlaceholder } from "./JsonViewOrPlaceholder";

it("leaves empty members out of the view, and in the record", () => {
  const record = { name: "", score: 1 };
  render(<JsonViewOrPlaceholder data={record} />);
  expect(screen.getByRole("list", { name: "json-tree" }).textContent).toBe("score :1");
  expect(record).toEqual({ name: "", score: 1 });
});

it.each([{ data: null }, { data: { score: 1 }, isEmpty: true }])("shows the placeholder for %o", (props) => {
  render(<JsonViewOrPlaceholder {...props} />);
  expect(screen.getByLabelText("json-placeholder")).toBeDefined();
});
