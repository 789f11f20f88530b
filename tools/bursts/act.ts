/*
 * Plays one person's share of a burst: five to sixteen random steps such as keys, clicks and drags
 * in the shared document. First act has lookAround measure places in the text and the buttons
 * inside the browser. The result goes into one Situation, which serves all steps of the burst
 * without being measured again. Each step picks an action by the weights in the habits. The action
 * draws further choices from the same dice, notes what it does and sends input through the hands.
 */
import { setTimeout } from "node:timers/promises";
import type { Page } from "playwright-core";
import type { Dice } from "../dice";
import type { Hands, Spot } from "./hands";
import type { Writer } from "./openWriter";

/** A place on the page, with the name of what is there. */
interface NamedSpot extends Spot {
  name: string;
}

interface Situation {
  page: Page;
  hands: Hands;
  roll: Dice;
  note: (step: string) => void;
  /** Places in the text as it was at the start of the burst. */
  spots: NamedSpot[];
  buttons: NamedSpot[];
}

/**
 * An item that is listed several times is chosen more often, which the lists below use as weights.
 */
const oneOf = <Item>(roll: Dice, items: readonly Item[]) => items[roll(items.length)] as Item;

/**
 * Returns an action that presses one of the keys. For "erase" two of the three entries are
 * Backspace, so it comes twice as often as Delete.
 */
function pressKey(...keys: string[]) {
  return ({ hands, roll, note }: Situation) => {
    const key = oneOf(roll, keys);
    note(key);
    hands.press(key);
  };
}

function pressButton(...names: string[]) {
  return ({ hands, buttons, roll, note }: Situation) => {
    const name = oneOf(roll, names);
    const button = buttons.find((button) => button.name === name);
    // The error rejects act, and playDocument then reports it as a fault of this burst.
    if (!button) throw new Error(`There is no button "${name}"`);
    note(`press "${name}"`);
    hands.click(button);
  };
}

async function type({ hands, roll, note }: Situation) {
  // The start is at most 7, which leaves "h xyz ", so the text has one to five characters. Rolls
  // of 7 and 4 give "h xyz".
  const text = "abcdefgh xyz ".slice(roll(8)).slice(0, 1 + roll(5));
  // The pause is 0, 12 or 24 ms. With 0 all keys are sent at once.
  const pauseMs = roll(3) * 12;
  note(`type "${text}"`);
  for (const character of text) {
    hands.press(character);
    if (pauseMs) await setTimeout(pauseMs);
  }
}

function click({ hands, spots, roll, note }: Situation) {
  // Four of the six counts are 1, so double and triple clicks are rarer.
  const [spot, count] = [oneOf(roll, spots), oneOf(roll, [1, 1, 1, 1, 2, 3])];
  note(`click ${spot.name} ${count} times`);
  hands.click(spot, count);
}

function shiftClick({ hands, spots, roll, note }: Situation) {
  const spot = oneOf(roll, spots);
  note(`Shift+click ${spot.name}`);
  hands.click(spot, 1, "Shift");
}

function sweep({ hands, spots, roll, note }: Situation) {
  const [from, to] = [oneOf(roll, spots), oneOf(roll, spots)];
  note(`select from ${from.name} to ${to.name}`);
  hands.sweep(from, to);
}

async function drag({ hands, spots, roll, note }: Situation) {
  const [from, to] = [oneOf(roll, spots), oneOf(roll, spots)];
  note(`drag ${from.name} to ${to.name}`);
  await hands.drag(from, to);
}

async function compose(situation: Situation) {
  const { hands, page, roll, note } = situation;
  // An input method needs a text that has the focus.
  const isInText = await page
    .evaluate(() => (document.activeElement as HTMLElement | null)?.isContentEditable)
    .catch(() => false);
  // The click puts the focus into the text where it can, so a later step may compose.
  if (!isInText) return click(situation);
  const word = oneOf(roll, ["か", "한", "é", "ni"]);
  const isGivenUp = roll(6) === 0;
  note(`compose "${word}n"${isGivenUp ? " and give it up" : ""}`);
  // The word grows in two stages. For "ni" the page gets "n", then "nin", and at the end "nin" is
  // inserted or the composition is emptied.
  hands.compose(word.slice(0, 1));
  await setTimeout(roll(80));
  hands.compose(`${word}n`);
  await setTimeout(roll(120));
  if (isGivenUp) hands.compose("");
  else hands.insert(`${word}n`);
}

const actions = {
  type,
  click,
  shiftClick,
  sweep,
  drag,
  compose,
  walk: pressKey("Home", "End", "ArrowLeft", "ArrowRight", "ArrowUp", "ArrowDown", "Control+ArrowLeft", "Control+End"),
  select: pressKey("Shift+Home", "Shift+End", "Shift+ArrowLeft", "Shift+ArrowUp", "Control+Shift+ArrowRight"),
  erase: pressKey("Backspace", "Backspace", "Delete"),
  eraseWord: pressKey("Control+Backspace", "Control+Delete"),
  enter: pressKey("Enter"),
  softEnter: pressKey("Shift+Enter"),
  tab: pressKey("Tab", "Shift+Tab"),
  undo: pressKey("Control+z"),
  redo: pressKey("Control+Shift+z"),
  mark: pressKey("Control+b", "Control+i"),
  cut: pressKey("Control+x"),
  copy: pressKey("Control+c"),
  paste: pressKey("Control+v"),
  list: pressButton("Numbered List", "Bulleted List"),
  format: pressButton("Headline 1", "Headline 2", "Quote", "Align Center", "Align Left", "Bold"),
};

/** How often each action is chosen, compared with the others. */
export type Habits = Partial<Record<keyof typeof actions, number>>;

/** Runs some random actions, as quickly as people do. */
export async function act({ page, hands }: Writer, habits: Habits, roll: Dice, note: (step: string) => void) {
  // The dice are a function and can't be passed to the page, so it gets finished numbers.
  const rolls = Array.from({ length: 12 }, () => roll(1000));
  // A page that is reloading does not answer, and after the document was left there is no text.
  const seen = await page.evaluate(lookAround, rolls).catch(() => undefined);
  if (!seen?.spots.length) return;
  const situation = { page, hands, roll, note, ...seen };
  const names = Object.keys(habits) as (keyof Habits)[];
  // Each name is repeated as often as its weight says: { type: 3, walk: 1 } becomes type, type,
  // type, walk. A weight of 0 leaves the action out.
  const chances = names.flatMap((name) => Array.from({ length: habits[name] ?? 0 }, () => name));
  for (let steps = 5 + roll(12); steps > 0; steps--) {
    await actions[oneOf(roll, chances)](situation);
    await setTimeout(oneOf(roll, [0, 0, 0, 10, 30, 80, 150]));
  }
  // The hands don't wait for answers while they press, so the burst must wait here until the page
  // has caught up.
  await hands.rest();
}

/** Runs in the page. */
function lookAround(rolls: number[]) {
  // Playwright sends this function's source to the page, so it can use only its argument and what
  // the browser offers.
  const runs = [...document.querySelectorAll("[data-slate-string], [data-slate-zero-width]")];
  const spots = rolls.flatMap((number) => {
    const run = runs[number % runs.length];
    const text = run?.firstChild;
    if (!text) return [];
    const words = text.nodeValue ?? "";
    // One number chooses both the run and the place in it. With 5 runs, 437 takes the run at index
    // 2, and 87 % 16 puts the caret at 7 in a text of 15 characters. The + 1 allows the place
    // after the last character.
    const offset = Math.floor(number / runs.length) % (words.length + 1);
    const place = document.createRange();
    place.setStart(text, offset);
    // A range without width may have no rectangle, and then the box of the run serves instead.
    const { left, top, height } = place.getClientRects()[0] ?? run.getBoundingClientRect();
    return { x: left, y: top + height / 2, name: `"${words.slice(0, offset)}|${words.slice(offset)}"` };
  });
  const buttons = [...document.querySelectorAll("button")].map((button) => {
    const { left, top, width, height } = button.getBoundingClientRect();
    // pressButton looks for exactly this name.
    return { x: left + width / 2, y: top + height / 2, name: button.ariaLabel || button.textContent };
  });
  return { spots, buttons };
}
