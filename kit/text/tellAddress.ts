/** The addresses that a text names. One without a beginning such as "https://" only counts as the whole text. */
const addresses = /(?:https?:\/\/|mailto:|www\.)\S+|^[^\s/:?#]+\.\p{L}{2,}(?:[/:?#]\S*)?$/giu;

/** An address without what makes no difference to people, such as capital letters, tracking and a last slash. */
function placeOf(address: string): string {
  const url = address.replace(/^(?:https?:\/\/|mailto:)?/i, "https://");
  const place = URL.canParse(url) ? new URL(url).href.slice("https://".length) : address;
  const known = place.toLowerCase().replace(/^www\./, "");
  return known.replace(/(?<=[?&])(?:utm_\w+|\w*clid)=[^&#]*&?/g, "").replace(/[/?&]+$/, "");
}

/** Whether a text names an address that doesn't lead to `place`. "docs.example" may stand for each page there. */
function namesOther(text: string, place: string): boolean {
  // Some letters can't be seen.
  const words = text.replace(/\p{Cf}/gu, "").trim();
  const named = words.match(addresses) ?? [];
  return named.map(placeOf).some((name) => !place.startsWith(name) || /^[^/:?#]/.test(place.slice(name.length)));
}

/** Lets a link's tooltip show where it leads if its words name another address. Nothing else in the program does. */
export function tellAddress(link: Element) {
  const address = link.getAttribute("href") ?? link.getAttribute("xlink:href") ?? "#";
  const inner = [...link.querySelectorAll("title, [title]")];
  const texts = [link.textContent, ...[link, ...inner].map((element) => element.getAttribute("title") ?? "")];
  const place = placeOf(address);
  if (address.startsWith("#") || !texts.some((text) => namesOther(text, place))) return;

  // Of tooltips in each other, people see the innermost.
  for (const element of inner) {
    if (element.localName === "title") element.remove();
    else element.removeAttribute("title");
  }
  const url = URL.canParse(address) ? new URL(address) : undefined;
  // In "https://bank.example@b.example", the first part is only a name to sign in with.
  if (url) url.username = url.password = "";
  const tooltip = url?.href.replace(/^mailto:/, "") ?? address;
  if (link instanceof SVGElement) {
    const title = document.createElementNS(link.namespaceURI, "title");
    title.textContent = tooltip;
    link.prepend(title);
  } else {
    link.setAttribute("title", tooltip);
  }
}
