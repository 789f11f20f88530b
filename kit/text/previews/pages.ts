import errorOverlay from "./errorOverlay.html?raw";
import modelViewer from "./modelViewer.html?raw";
import scenePage from "./scenePage.html?raw";

const sceneSigns = /THREE\.|three(?:\.min)?\.js|WebGLRenderer|Scene\(\)|PerspectiveCamera|BufferGeometry|Mesh\(/;
const isScene = (text: string) => sceneSigns.test(text) || (/canvas/i.test(text) && /webgl|3d|render/.test(text));

function scenePageOf(text: string): string {
  // Agents write British English, the library reads American.
  const code = text
    .replaceAll("THREE.Colour", "THREE.Color")
    .replaceAll("colour:", "color:")
    .replace(/colour\s*=/g, "color =");
  const page = code.includes("<html") ? code : scenePage.replace("CONTENT", () => code);
  return page.replace("</head>", (end) => errorOverlay + end);
}

/** "</script" inside the text would end the viewer's own script. */
const modelPageOf = (text: string) =>
  modelViewer.replace('"CONTENT"', () => JSON.stringify(text).replaceAll("<", "\\u003c"));

/** The page that each preview makes of a code block's text. */
export const previewPages = {
  viewHTML: (text: string) => text,
  smartPreview: (text: string) => (isScene(text) ? scenePageOf(text) : text),
  view3DFromHTML: scenePageOf,
  view3D: modelPageOf,
};
