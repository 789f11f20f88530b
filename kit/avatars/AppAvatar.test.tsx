import { render, screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { AppAvatar } from "./AppAvatar";

it.each([
  { label: "abc", initials: "A", colour: "#EF4444" },
  { label: "Support Desk", initials: "SD", colour: "#84CC16" },
  { label: "Data Science Group", initials: "DG" },
  { label: "A Team", initials: "T" },
  { label: "élodie 7", initials: "É" },
  { label: "J", initials: "" },
  { label: undefined, initials: "NA", colour: "#6B7280" },
  { label: "Not applicable", initials: "NA", colour: "#8B5CF6" },
])("$label shows '$initials'", ({ label, initials, colour }) => {
  render(<AppAvatar label={label} />);
  const avatar = screen.getByRole("img", { name: label ?? "Not Applicable" });
  expect(avatar.textContent).toBe(initials);
  if (colour) {
    const expected = document.createElement("i");
    expected.style.backgroundColor = colour;
    expect(avatar.style.backgroundColor).toBe(expected.style.backgroundColor);
  }
});
