import { AppTouchable } from "@kit/foundation/AppTouchable";
import { type SyntheticEvent, useEffect, useState } from "react";
import css from "./LinkPreview.module.css";
import { PlainText } from "./PlainText";
import { isPlatformAddress } from "./platformHosts";

type Preview =
  { kind: "video"; thumbnail: string } | { kind: "page"; title: string; description: string; image: string };

/** A card with what a linked page says of itself, or with a video's picture. Draws nothing when the page can't be read. */
export function LinkPreview({ url }: { url: string }) {
  const [preview, setPreview] = useState<Preview | "loading" | "none">("loading");

  useEffect(() => {
    if (!hasCard(url)) return setPreview("none");
    const reading = new AbortController();
    setPreview("loading");
    readPreview(url, AbortSignal.any([reading.signal, AbortSignal.timeout(patienceMs)])).then(setPreview, (error) => {
      if (reading.signal.aborted) return;
      console.error("No preview of a linked page:", error);
      setPreview("none");
    });
    return () => reading.abort();
  }, [url]);

  if (preview === "none") return null;
  if (preview === "loading") return <PlainText style={small}>Loading...</PlainText>;
  const open = () => void window.open(url, "_blank", "noopener");
  if (preview.kind === "video") {
    return (
      <AppTouchable onPress={open} accessibilityLabel="Video" className={css.card}>
        <img className={css.picture} src={preview.thumbnail} alt="Video Thumbnail" />
      </AppTouchable>
    );
  }
  return (
    <AppTouchable onPress={open} className={css.card}>
      <PlainText preventTranslation fontWeight="bold" style={small} numberOfLines={2}>
        {preview.title}
      </PlainText>
      <PlainText preventTranslation style={small} numberOfLines={4}>
        {preview.description}
      </PlainText>
      {preview.image && <img className={css.picture} src={preview.image} alt="Link Preview" onError={hide} />}
    </AppTouchable>
  );
}

/** A slow page may send a word now and then, and never end. */
const patienceMs = 10_000;
/** Tags that the preview doesn't need. Thousands of nested ones would take long to parse. */
const otherTags = /<(?!!--|\/?(?:meta|script|style|title)\b)/gi;

const hide = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
  currentTarget.hidden = true;
};
const small = { fontSize: "var(--semi_small_font_size)" };

/** Only what anybody may read over a safe connection is fetched. */
const hasCard = (url: string) =>
  url.startsWith("https://") &&
  !url.includes("http://") &&
  !url.includes("files-to-import-") &&
  !isPlatformAddress(url);

async function readPreview(url: string, signal: AbortSignal): Promise<Preview> {
  const response = await fetch(url, { signal, credentials: "omit", referrerPolicy: "no-referrer" });
  // A link may lead to a large file, such as a film.
  if (!response.headers.get("content-type")?.includes("html")) throw new Error("Not a page");
  const body = await readBeginning(response);
  if (/youtube\.com|youtu\.be/.test(url)) {
    return { kind: "video", thumbnail: `https://img.youtube.com/vi/${videoId(url)}/maxresdefault.jpg` };
  }
  const page = new DOMParser().parseFromString(body.replace(otherTags, " "), "text/html");
  const content = (selector: string) => page.querySelector(selector)?.getAttribute("content") ?? "";
  const image = content('meta[property="og:image"]');
  return {
    kind: "page",
    title: page.querySelector("title")?.textContent ?? "",
    description: content('meta[name="description"]'),
    image: image.startsWith("/") ? new URL(image, url).href : image,
  };
}

/** The title and the description of a page are at its beginning. */
const enoughCharacters = 100_000;

/** The rest is not transferred: it may be without end. */
async function readBeginning({ body }: Response): Promise<string> {
  const reader = body?.pipeThrough(new TextDecoderStream()).getReader();
  let text = "";
  while (text.length < enoughCharacters) {
    const part = await reader?.read();
    if (!part || part.done) return text;
    text += part.value;
  }
  await reader?.cancel();
  return text.slice(0, enoughCharacters);
}

const videoId = (url: string) =>
  /(?:\/embed\/|\/watch\?v=|\/v\/|\/watch\?.*?v=|youtu\.be\/|\/v=)(?<id>[^&?#]*)/.exec(url)?.groups?.id ?? "";
