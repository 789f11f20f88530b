import type { KeyboardEvent } from "react";

const steps: Record<string, (columns: number) => number> = {
  ArrowRight: () => 1,
  ArrowLeft: () => -1,
  ArrowDown: (columns) => columns,
  ArrowUp: (columns) => -columns,
};

/** For the key handler of a grid of pressable cells: the arrow keys move from cell to cell. */
export function moveInGrid(event: KeyboardEvent<HTMLElement>, columns: number) {
  const step = steps[event.key]?.(columns);
  const cells = [...event.currentTarget.querySelectorAll<HTMLElement>("[tabindex='0'], button:enabled")];
  const position = cells.indexOf(event.target as HTMLElement);
  if (step === undefined || position < 0) return;
  event.preventDefault();
  cells[position + step]?.focus();
}
