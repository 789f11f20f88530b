import { act, fireEvent, render, screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { Disabled, WithNewLabels, Workspace } from "./QuantumAnnotationToolBar.gallery";

const press = (name: RegExp) => act(async () => fireEvent.mouseDown(screen.getByRole("button", { name })));

it("a row that is off tells nobody", async () => {
  render(<Disabled />);
  await press(/PERSON/);
  expect(screen.getByRole("status").textContent).toBe("");
});

it("of thousands of labels only those in sight are drawn", () => {
  const styles = Array.from({ length: 5000 }, (_, index) => ({ label: `LABEL ${index}`, backgroundColor: "#d73964" }));
  const { container } = render(<Workspace styles={styles} />);
  expect(container.querySelectorAll("*").length).toBeLessThan(500);
});

it("a new label must have a name of its own, and stands in the row at once", async () => {
  render(<WithNewLabels />);
  await press(/ADD NEW/);
  const name = await screen.findByRole("textbox", { name: /Label/ });
  await act(async () => fireEvent.change(name, { target: { value: "Person" } }));
  await act(async () => fireEvent.blur(name));
  expect(await screen.findByText("The label already exists")).toBeTruthy();

  await act(async () => fireEvent.change(name, { target: { value: "TOWN" } }));
  for (const [field, choice] of [
    [/Icon/, /🎨/],
    [/Highlight color/, /#d73964/],
  ] as const) {
    await act(async () => fireEvent.click(screen.getByRole("button", { name: field })));
    await act(async () => fireEvent.click(screen.getByRole("button", { name: choice })));
  }
  await act(async () => fireEvent.click(screen.getByRole("button", { name: "Create" })));
  await press(/TOWN/);
  expect(screen.getByRole("status").textContent).toBe("TOWN");
});
