import sprite from "./sprite.generated.svg?url&no-inline";

const retryPauseMs = 3000;

/**
 * Puts the drawings of all icons into the document. If they stayed in a file of their own, the browser would request it
 * again for each new icon, which fails without a network. To be called once, before the first view is drawn.
 */
export async function placeDrawings() {
  try {
    const response = await fetch(sprite);
    if (!response.ok) throw new Error(`HTTP Status ${response.status}`);
    const { documentElement } = new DOMParser().parseFromString(await response.text(), "image/svg+xml");
    documentElement.setAttribute("style", "display: none");
    document.body.append(documentElement);
  } catch (error) {
    console.error("Error loading the icons:", error);
    setTimeout(placeDrawings, retryPauseMs);
  }
}
