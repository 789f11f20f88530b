import type { ObservableValue } from "@kit/foundation/ObservableValue";
import * as appValues from "@page/state/appValues";

const cells = Object.values(appValues) as ObservableValue<unknown>[];
// Evaluated once for many files of tests, unlike their set-up.
const startValues = cells.map((cell) => cell());
const { innerWidth, innerHeight } = window;

/** Puts the page's cells, size, storages and address back to what a page finds that was just loaded. */
export function resetPage() {
  for (const [index, cell] of cells.entries()) cell(startValues[index]);
  Object.assign(window, { innerWidth, innerHeight });
  localStorage.clear();
  sessionStorage.clear();
  history.replaceState(null, "", "/");
}
