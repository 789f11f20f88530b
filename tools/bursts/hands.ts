import type { Page } from "playwright-core";
import { answerOf } from "./answerOf";

export interface Spot {
  x: number;
  y: number;
}

export type Hands = Awaited<ReturnType<typeof openHands>>;

const modifierBits = { Control: 2, Shift: 8 };
const keyCodes: Record<string, number> = {
  Backspace: 8,
  Tab: 9,
  Enter: 13,
  End: 35,
  Home: 36,
  ArrowLeft: 37,
  ArrowUp: 38,
  ArrowRight: 39,
  ArrowDown: 40,
  Delete: 46,
};

/**
 * A person's keyboard, mouse and input method. Like quick fingers, they don't wait for the page, so it also gets keys
 * while it is busy.
 */
export async function openHands(page: Page) {
  const session = await page.context().newCDPSession(page);
  let answers: Promise<unknown> = Promise.resolve();

  function hold(answer: Promise<unknown>) {
    // A page that is reloaded meanwhile may never confirm the key.
    answers = Promise.all([answers, answerOf(answer)]);
  }

  function press(combination: string) {
    const [key = "", ...modifiers] = combination.split("+").reverse() as [string, ...(keyof typeof modifierBits)[]];
    const bits = modifiers.reduce((sum, modifier) => sum + modifierBits[modifier], 0);
    const character = key === "Enter" ? "\r" : key;
    const text = character.length === 1 && !modifiers.includes("Control") ? character : undefined;
    const event = { modifiers: bits, key, windowsVirtualKeyCode: keyCodes[key] ?? key.toUpperCase().charCodeAt(0) };
    hold(session.send("Input.dispatchKeyEvent", { type: text ? "keyDown" : "rawKeyDown", text, ...event }));
    hold(session.send("Input.dispatchKeyEvent", { type: "keyUp", ...event }));
  }

  function point(type: "mouseMoved" | "mousePressed" | "mouseReleased", { x, y }: Spot, clickCount = 0, modifiers = 0) {
    const held = {
      button: clickCount ? "left" : "none",
      buttons: clickCount && type !== "mouseReleased" ? 1 : 0,
    } as const;
    hold(session.send("Input.dispatchMouseEvent", { type, x, y, clickCount, modifiers, ...held }));
  }

  function click(spot: Spot, count = 1, modifier?: keyof typeof modifierBits) {
    const modifiers = modifier ? modifierBits[modifier] : 0;
    point("mouseMoved", spot);
    for (let click = 1; click <= count; click++) {
      point("mousePressed", spot, click, modifiers);
      point("mouseReleased", spot, click, modifiers);
    }
  }

  return {
    press,
    click,

    /** Selects the text between two spots. */
    sweep(from: Spot, to: Spot) {
      point("mouseMoved", from);
      point("mousePressed", from, 1);
      point("mouseMoved", { x: (from.x + to.x) / 2, y: to.y }, 1);
      point("mouseMoved", to, 1);
      point("mouseReleased", to, 1);
    },

    /** Drags the word at one spot to another. */
    async drag(from: Spot, to: Spot) {
      const word = { x: from.x + 2, y: from.y };
      click(word, 2);
      await answers;
      await page.mouse.move(word.x, word.y);
      await page.mouse.down();
      await page.mouse.move((from.x + to.x) / 2, to.y, { steps: 2 });
      await page.mouse.move(to.x, to.y, { steps: 2 });
      await page.mouse.up();
    },

    /** Shows an unfinished word, as an input method does. */
    compose(text: string) {
      const end = text.length;
      hold(session.send("Input.imeSetComposition", { text, selectionStart: end, selectionEnd: end }));
    },
    /** Replaces the unfinished word by the finished one. */
    insert: (text: string) => hold(session.send("Input.insertText", { text })),

    /** Freezes the page, as browsers do with windows that nobody sees. */
    setFrozen: (isFrozen: boolean) =>
      session.send("Page.setWebLifecycleState", { state: isFrozen ? "frozen" : "active" }),

    /** Resolves when the page has handled everything. */
    rest: () => answers,
  };
}
