import { render, screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { CategoryMultiSelect } from "./CategoryMultiSelect";

it("shows the first record of each id, in their order", async () => {
  const selectedItems = [
    { id: "2", label: "Freight" },
    { id: "1", label: "Contracts" },
    { id: "2", label: "Freight, stored twice" },
  ];
  render(<CategoryMultiSelect selectedItems={selectedItems} onItemPress={() => {}} />);
  const removals = await screen.findAllByRole("button", { name: /^Remove/ });
  expect(removals.map((button) => button.getAttribute("aria-label"))).toEqual(["Remove Freight", "Remove Contracts"]);
});
