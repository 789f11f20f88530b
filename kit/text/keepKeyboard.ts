/**
 * A page in a frame can take the keyboard at any time, and with it what the person is typing elsewhere. It is given back
 * unless the person has gone there. Some pages begin with their first field; one that goes on is closed.
 */
const mostAttempts = 3;
/** So long the browser remembers a press. */
const pressMs = 5000;
const tabMs = 100;

const attempts = new WeakMap<Element, number>();
/** What has just lost the keyboard. */
let left: EventTarget | null = null;
/** The frame to which the pointer has come since the last key. */
let entered: EventTarget | null = null;
let lastInput = { isTab: false, at: 0 };

const noteInput = ({ key, timeStamp }: Partial<KeyboardEvent> & Event) => {
  lastInput = { isTab: key === "Tab", at: timeStamp };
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

addEventListener("blur", ({ target, timeStamp }) => {
  const frame = document.activeElement;
  if (target !== window || !(frame instanceof HTMLIFrameElement) || !frame.closest(".markdown-body")) return;
  const silenceMs = timeStamp - lastInput.at;
  const isPressed = entered === frame || (silenceMs > pressMs && navigator.userActivation.isActive);
  if (isPressed || (lastInput.isTab && silenceMs < tabMs)) return void attempts.delete(frame);

  const count = (attempts.get(frame) ?? 0) + 1;
  attempts.set(frame, count);
  if (count === mostAttempts) frame.srcdoc = "This page took the keyboard again and again, and was closed.";
  // Until this event is over the frame would get it all the same.
  setTimeout(() => {
    frame.blur();
    if (left instanceof HTMLElement) left.focus({ preventScroll: true });
  });
});
