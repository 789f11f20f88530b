import { loadPart } from "@kit/foundation/loadPart";
import type { AppTheme } from "@kit/foundation/theme/themeTokens";
import type { Mermaid } from "mermaid";
import { ownAttribute } from "../sanitizeHtml";
import { type ChartingConfig, diagramColors } from "./diagramColors";

const undrawn = `[${ownAttribute}="diagram"]:not([data-processed])`;

/** The renderer's settings hold for the whole page: one view after the other sets its colours and draws. */
let lastDrawing = Promise.resolve();
let registration: Promise<void> | undefined;
let drawnCount = 0;

const secured = [
  "secure",
  "securityLevel",
  "startOnLoad",
  "maxTextSize",
  "maxEdges",
  "dompurifyConfig",
  "themeCSS",
  "suppressErrorRendering",
];
const narrowestPlan = 700;

export interface DiagramLook {
  isDark: boolean;
  theme: AppTheme;
  config: ChartingConfig | undefined;
}

/** Draws the diagrams in `root` that aren't drawn yet. */
export async function drawDiagrams(root: Element, look: DiagramLook) {
  if (!root.querySelector(undrawn)) return;
  lastDrawing = lastDrawing.then(() => draw(root, look)).catch((error) => console.error("Diagram drawing:", error));
  await lastDrawing;
}

async function draw(root: Element, { isDark, theme, config }: DiagramLook) {
  if (!root.querySelector(undrawn)) return;
  const { default: mermaid } = await loadPart(() => import("mermaid"));
  mermaid.initialize({
    startOnLoad: false,
    securityLevel: "strict",
    // What a diagram's own text may not change.
    secure: secured,
    suppressErrorRendering: true,
    theme: "base",
    darkMode: isDark,
    fontFamily: getComputedStyle(root).fontFamily,
    themeVariables: diagramColors(theme, config),
    flowchart: { useMaxWidth: false },
    // A plan takes the width of its place, in which a narrow one would write its dates over each other.
    gantt: { useWidth: Math.max(narrowestPlan, root.clientWidth) },
    // Beside the pie its names would be out of sight.
    pie: { legendPosition: root.clientWidth < narrowestPlan ? "bottom" : "right" },
  });
  for (const place of root.querySelectorAll<HTMLElement>(undrawn)) await drawOne(mermaid, place);
}

async function drawOne(mermaid: Mermaid, place: HTMLElement) {
  const source = (place.textContent ?? "").trim();
  try {
    if (source.includes("zenuml")) {
      registration ??= registerSequences();
      await registration;
    }
  } catch (error) {
    // The next drawing tries again.
    registration = undefined;
    return console.error("Diagram extension:", error);
  }
  // The words in a drawing are measured in the look of their place.
  place.dataset.processed = "drawing";
  // New colours put the source back into its place.
  const isOutdated = () => place.dataset.processed !== "drawing";
  try {
    drawnCount += 1;
    const { svg, diagramType } = await mermaid.render(`diagram-${drawnCount}`, source, place);
    if (isOutdated()) return;
    place.innerHTML = svg;
    const drawing = place.querySelector("svg");
    if (drawing && diagramType === "gantt") {
      linkTasks(drawing, await taskLinks(mermaid, source));
      thinOutDates(drawing);
    }
    if (drawing) finish(drawing);
  } catch (error) {
    if (isOutdated()) return;
    console.warn("A diagram can't be drawn:", error);
    const notice = document.createElement("p");
    notice.className = "error-text";
    notice.textContent = "The agent could not produce a valid chart";
    place.replaceChildren(notice);
  }
  place.dataset.processed = "true";
}

async function registerSequences() {
  const [{ default: mermaid }, { default: zenuml }] = await Promise.all([
    import("mermaid"),
    import("@mermaid-js/mermaid-zenuml"),
  ]);
  await mermaid.registerExternalDiagrams([zenuml]);
}

/** Of a plan the renderer doesn't draw the links; it would follow them by itself, in the place of the program. */
async function taskLinks({ mermaidAPI }: Mermaid, source: string) {
  const { db } = await mermaidAPI.getDiagramFromText(source);
  return (db as unknown as { getLinks(): ReadonlyMap<string, string> }).getLinks();
}

const svgNamespace = "http://www.w3.org/2000/svg";

function linkTasks(drawing: SVGSVGElement, links: ReadonlyMap<string, string>) {
  for (const [task, address] of links) {
    for (const id of [`${drawing.id}-${task}`, `${drawing.id}-${task}-text`]) {
      const shape = document.getElementById(id);
      const link = document.createElementNS(svgNamespace, "a");
      link.setAttribute("href", address);
      shape?.replaceWith(link);
      if (shape) link.append(shape);
    }
  }
}

/** The days of a short plan stand closer than their names are long. */
function thinOutDates(drawing: SVGSVGElement) {
  let end = Number.NEGATIVE_INFINITY;
  for (const date of drawing.querySelectorAll(".tick text")) {
    const { left, right } = date.getBoundingClientRect();
    if (left < end + 5) date.remove();
    else end = right;
  }
}

/** A wide drawing shrinks so far with its place; then the place scrolls. */
const smallestShare = 0.7;

function finish(drawing: SVGSVGElement) {
  const width = Number(drawing.getAttribute("viewBox")?.split(/[\s,]+/)[2]);
  if (width > 0) {
    const minWidth = `${Math.round(width * smallestShare)}px`;
    Object.assign(drawing.style, { width: `${width}px`, minWidth, maxWidth: "100%", height: "auto" });
  }
  for (const link of drawing.querySelectorAll("a")) {
    const address = link.getAttribute("href") ?? link.getAttribute("xlink:href") ?? "";
    // The renderer would have a link take the place of the program, and an address that it refuses opens an empty window.
    for (const name of ["href", "xlink:href", "target"]) link.removeAttribute(name);
    if (!/^(?:https?|mailto):/i.test(address)) continue;
    link.setAttribute("href", address);
    link.setAttribute("target", "_blank");
    link.setAttribute("rel", "noopener");
  }
  for (const element of drawing.querySelectorAll("[title]")) {
    const tooltip = document.createElementNS(svgNamespace, "title");
    tooltip.textContent = element.getAttribute("title");
    element.prepend(tooltip);
  }
}
