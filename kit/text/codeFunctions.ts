import { loadPart } from "@kit/foundation/loadPart";
import type { previewPages } from "./previews/pages";
import { withoutStreamingMark } from "./streamingMark";

type PageFunction = (id: string) => void;
const page = window as unknown as Record<string, PageFunction | undefined>;

/** A code block's text is found by the block's id. */
const codeOf = (id: string) => withoutStreamingMark(document.getElementById(`${id}_code`)?.textContent ?? "");

// The previews exist as long as the page does.
const previews: (keyof typeof previewPages)[] = ["viewHTML", "smartPreview", "view3DFromHTML", "view3D"];
for (const name of previews) page[name] = (id) => void openPreview(name, codeOf(id));

async function openPreview(name: keyof typeof previewPages, code: string) {
  // Opened at once: later the browser would block it, because the press was too long ago.
  const preview = window.open("", "_blank");
  if (!preview) return;
  preview.opener = null;
  const { previewPages } = await loadPart(() => import("./previews/pages"));
  // The new window shares this page's origin. What an agent wrote runs inside a frame that doesn't.
  const frame = preview.document.createElement("iframe");
  frame.setAttribute(
    "sandbox",
    "allow-scripts allow-forms allow-modals allow-popups allow-pointer-lock allow-downloads",
  );
  frame.style.cssText = "position: fixed; inset: 0; width: 100%; height: 100%; border: 0";
  const html = previewPages[name](code);
  // A document of the page's own folder: only there does the desktop shell let foreign scripts run.
  frame.src = new URL("/preview.html", location.href).href;
  // "*", because a page in a sandbox has no origin that could be named here.
  frame.addEventListener("load", () => frame.contentWindow?.postMessage(html, "*"), { once: true });
  preview.document.title = /<title>([^<]*)/.exec(html)?.[1] ?? "Preview";
  preview.document.body.replaceChildren(frame);
}

let viewsOnScreen = 0;

/** Keeps `copyToClipboard` in the page while a Markdown view shows. Returns the function that removes it. */
export function offerCopying(): () => void {
  viewsOnScreen += 1;
  page.copyToClipboard = (id) => void copyCode(id);
  return () => {
    viewsOnScreen -= 1;
    if (viewsOnScreen === 0) delete page.copyToClipboard;
  };
}

async function copyCode(id: string) {
  if (!document.getElementById(`${id}_code`)) return;
  const message = codeOf(id);
  try {
    await navigator.clipboard.writeText(message);
    showOnButton(id, "Copied");
  } catch (error) {
    console.error("Failed to copy", error);
    if (window.parent === window) showOnButton(id, "Not copied");
    // A page that embeds this one may be allowed to copy.
    window.parent.postMessage({ type: "vq_clipboard_iframe", message }, "*");
  }
}

/** Shows a text on a "Copy" button for a moment. */
function showOnButton(id: string, text: string) {
  const button = document.getElementById(id);
  if (!button) return;
  button.textContent = text;
  setTimeout(() => {
    button.textContent = "Copy";
  }, 2000);
}
