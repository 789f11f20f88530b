import { fireEvent, screen, within } from "@testing-library/react";

/** Uses a section of records as a person does: its table, and the window with the form of one record. */
export const section = {
  window: () => within(screen.getByRole("dialog")),
  rowOf: (name: string) => within(screen.getByText(name).closest("tr") as HTMLElement),

  type(label: string, text: string) {
    fireEvent.change(section.window().getByLabelText(new RegExp(`^${label}\\*?$`)), { target: { value: text } });
  },
  choose(label: string, option: string) {
    const field = section.window().getByLabelText<HTMLSelectElement>(new RegExp(`^${label}\\*?$`));
    const found = [...field.options].find(({ text }) => text === option);
    if (!found) throw new Error(`"${label}" does not offer "${option}"`);
    fireEvent.change(field, { target: { value: found.value } });
  },
  /** "Create", "Save" or "Delete" under the form. */
  press: (title: string) => fireEvent.click(section.window().getByText(title)),

  async edit(name: string) {
    await screen.findByText(name);
    fireEvent.click(section.rowOf(name).getByText(/^(Edit|View)$/));
    await screen.findByText("Save");
  },
  async askToDelete(name: string) {
    await screen.findByText(name);
    fireEvent.click(section.rowOf(name).getByLabelText("More actions"));
    fireEvent.click(await screen.findByText("Delete"));
    fireEvent.click(await screen.findByText("Confirm"));
  },
};
