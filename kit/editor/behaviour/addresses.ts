const imageExtensions = new Set("apng avif bmp gif heic ico jfif jpeg jpg png svg tif tiff webp".split(" "));

/** An absolute address and nothing else. */
export const isAddress = (text: string) => /^[a-z][a-z\d+.-]*:\/\/\S+$/i.test(text) && URL.canParse(text);

/** Whether an address says by its extension that it is a picture. */
export function isImageUrl(text: string | null | undefined): boolean {
  if (!text || !isAddress(text)) return false;
  const pieces = new URL(text).pathname.split(".");
  return pieces.length > 1 && imageExtensions.has(pieces.at(-1) ?? "");
}
