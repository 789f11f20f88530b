import { render, screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { PasswordStrengthIndicator } from "./PasswordStrengthIndicator";

it.each([
  { password: "", level: "Password Requirements", met: [] },
  { password: "a", level: "Weak", met: [] },
  { password: "!", level: "Fair", met: ["Contains a special character"] },
  { password: "abcdefgh", level: "Fair", met: ["At least 8 characters"] },
  { password: "short1!", level: "Good", met: ["Contains a number", "Contains a special character"] },
  {
    password: "abcdefg1!",
    level: "Strong",
    met: ["At least 8 characters", "Contains a number", "Contains a special character"],
  },
])("calls '$password' $level", ({ password, level, met }) => {
  render(<PasswordStrengthIndicator password={password} />);
  expect(screen.getByRole("status").textContent).toBe(level);
  expect(screen.queryAllByLabelText("Met").map((icon) => icon.closest("li")?.textContent)).toEqual(met);
});
