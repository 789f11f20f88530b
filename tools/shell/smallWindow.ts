import { browser } from "./runtime";

interface SmallWindow {
  title: string;
  width: number;
  height: number;
  place: "centre" | "corner";
  /** The HTML of the window. Its scripts call `answer(text)`. */
  body: string;
  onAnswer(text: string): void;
  onClose?(): void;
}

const style = `
  :root { color-scheme: light dark; font: 14px/1.5 "Inter Variable", Inter, system-ui, sans-serif }
  body { margin: 0; padding: 20px; box-sizing: border-box; height: 100vh; display: flex; flex-direction: column; gap: 8px }
  h1 { font-size: 15px; margin: 0 } p { margin: 0 } .detail, .problem { opacity: .8 } .problem { color: #d33 }
  label { display: grid; gap: 4px } input, button { font: inherit; padding: 6px 12px; border-radius: 6px; border: 1px solid #8886 }
  form { display: contents } footer { margin-top: auto; display: flex; justify-content: flex-end; gap: 8px }
  .menu { padding: 8px; gap: 2px } .menu button { border: 0; background: none; text-align: left }
  .menu button:hover, .menu button:focus-visible { background: #8883 } .menu hr { width: 100%; border: 0; border-top: 1px solid #8886 }`;

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };
export const escapeHtml = (text: string) => text.replace(/[&<>"]/g, (character) => entities[character] ?? character);

/** Opens a window for a dialog or the tray, which Electron leaves to the desktop. Returns the function to close it. */
export async function openSmallWindow(options: SmallWindow): Promise<() => Promise<unknown>> {
  const { title, width, height, place, body, onAnswer, onClose } = options;
  const { targetId, windowId, session } = await browser().openWindow({ title, width, height });
  const { browser: wholeBrowser } = browser().connection;
  session.on("Runtime.bindingCalled", ({ payload }) => onAnswer(payload));
  if (onClose) {
    const listen = (target: { targetId: string }) => {
      if (target.targetId !== targetId) return;
      wholeBrowser.off("Target.targetDestroyed", listen);
      onClose();
    };
    wholeBrowser.on("Target.targetDestroyed", listen);
  }
  await session.send("Runtime.enable");
  await session.send("Runtime.addBinding", { name: "answer" });
  const page = `<!doctype html><meta charset=utf-8><title>${escapeHtml(title)}</title><style>${style}</style>${body}`;
  await session.send("Page.navigate", { url: `data:text/html;base64,${Buffer.from(page).toString("base64")}` });

  const expression = "({ width: screen.availWidth, height: screen.availHeight })";
  const { result } = await session.send("Runtime.evaluate", { expression, returnByValue: true });
  const screen: { width: number; height: number } = result.value;
  const share = place === "centre" ? 0.5 : 1;
  const bounds = {
    left: Math.round((screen.width - width) * share),
    top: Math.round((screen.height - height) * share),
  };
  await wholeBrowser.send("Browser.setWindowBounds", { windowId, bounds });
  return () => wholeBrowser.send("Target.closeTarget", { targetId }).catch(() => {});
}
