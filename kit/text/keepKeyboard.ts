/**
 * A page in a frame can take the keyboard focus at any time, and with it what the user is typing elsewhere. This file
 * gives the focus back, unless the user has gone into the frame. Some pages focus their first field when they open. A
 * page that takes the focus again and again is closed.
 */
const mostAttempts = 3;
/** For this long after a press, the browser counts the user as active. */
const pressMs = 5000;

const attempts = new WeakMap<Element, number>();
/** What has just lost the keyboard. */
let left: EventTarget | null = null;
/** The frame to which the pointer has come since the last key. */
let entered: EventTarget | null = null;
let lastInputAt = 0;
/** The press of the Tab key that may still lead somewhere. */
let tab: Event | undefined;

const noteInput = (event: Partial<KeyboardEvent> & Event) => {
  lastInputAt = event.timeStamp;
  tab = event.key === "Tab" ? event : undefined;
  entered = null;
};
addEventListener("keydown", noteInput, true);
addEventListener("pointerdown", noteInput, true);
addEventListener("pointerover", ({ target }) => {
  entered = target;
});
addEventListener("focusout", ({ target }) => {
  left = target;
});
addEventListener("focusin", () => {
  tab = undefined;
});

addEventListener("blur", ({ target, timeStamp }) => {
  const frame = document.activeElement;
  if (target !== window || !(frame instanceof HTMLIFrameElement) || !frame.closest(".markdown-body")) return;
  const silenceMs = timeStamp - lastInputAt;
  const isPressed = entered === frame || (silenceMs > pressMs && navigator.userActivation.isActive);
  if (isPressed || (tab && !tab.defaultPrevented)) return void attempts.delete(frame);

  const count = (attempts.get(frame) ?? 0) + 1;
  attempts.set(frame, count);
  if (count === mostAttempts) frame.srcdoc = "This page took the keyboard again and again, and was closed.";
  // Before this event is over, the frame would get the focus all the same.
  setTimeout(() => {
    frame.blur();
    if (left instanceof HTMLElement) left.focus({ preventScroll: true });
  });
});
