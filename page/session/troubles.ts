import { missingParts } from "@kit/foundation/loadPart";
import { observableValue } from "@kit/foundation/ObservableValue";

/** The problems that the page has at this moment, as texts for the user. */
export const troubles = observableValue<readonly string[]>([]);

export const signInOutOfReach = "The sign-in service can't be reached.";
export const wrongClock = "This computer's clock is wrong. Please set its date and time.";

/** These come first. Without a token nothing can be read from the platform, so they explain all other troubles. */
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

/** A new release replaces the page's files. A page that was opened before then finds its missing parts only by a reload. */
const missingPart = "A part of the page can't be loaded. If you are online, loading the page again may help.";

let endMissing = () => {};
missingParts.subscribe(() => {
  endMissing();
  endMissing = missingParts() > 0 ? tellTrouble(missingPart) : () => {};
});
