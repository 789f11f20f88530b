import { observableValue } from "@kit/foundation/ObservableValue";

/** What the page is waiting for at this moment, in a person's words. */
export const troubles = observableValue<readonly string[]>([]);

/** Shows the text until the returned function is called. */
export function tellTrouble(text: string) {
  const trouble = { text };
  open.add(trouble);
  show();
  return () => {
    if (open.delete(trouble)) show();
  };
}

const open = new Set<{ text: string }>();
const show = () => troubles([...new Set([...open].map(({ text }) => text))]);
