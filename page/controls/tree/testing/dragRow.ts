import { fireEvent } from "@testing-library/react";

/** Drags one row of a tree onto another, as a mouse would. */
export function dragRow(dragged: HTMLElement, onto: HTMLElement) {
  const source = dragged.querySelector("[draggable=true]") as HTMLElement;
  const tell = (element: HTMLElement, type: string) => {
    const event = new Event(type, { bubbles: true, cancelable: true });
    const dataTransfer = { setData() {}, types: [] };
    fireEvent(element, Object.assign(event, { dataTransfer, clientX: 100, clientY: 1 }));
  };
  tell(source, "dragstart");
  for (const type of ["dragenter", "dragover", "drop"]) tell(onto, type);
  tell(source, "dragend");
}
