import { observableValue } from "@kit/foundation/ObservableValue";

/** What the page is waiting for at this moment, in a person's words. */
export const troubles = observableValue<readonly string[]>([]);

export const signInOutOfReach = "The sign-in service can't be reached.";
export const wrongClock = "This computer's clock is wrong. Please set its date and time.";

/** Nothing of the platform can be read meanwhile, so they explain every other trouble and come first. */
const causes = [wrongClock, signInOutOfReach];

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

function show() {
  const texts = new Set([...open].map(({ text }) => text));
  troubles([...causes.filter((cause) => texts.delete(cause)), ...texts]);
}
