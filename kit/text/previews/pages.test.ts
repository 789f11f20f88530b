import { expect, it } from "vitest";
import { previewPages } from "./pages";

it.each([
  { text: "<canvas></canvas><script>getContext('webgl')</script>", isScene: true },
  { text: "new THREE.Scene()", isScene: true },
  { text: '<script src="x/three.min.js"></script>', isScene: true },
  { text: "<p>Canvas and Render</p>", isScene: false },
  { text: "<form></form>", isScene: false },
])("shows '$text' as a scene: $isScene", ({ text, isScene }) => {
  expect(previewPages.smartPreview(text)).toBe(isScene ? previewPages.view3DFromHTML(text) : text);
});

it("mends British names and reports errors of a scene", () => {
  const page = previewPages.view3DFromHTML("material = { colour: new THREE.Colour('$&') }; colour = 1");
  expect(page).toContain("material = { color: new THREE.Color('$&') }; color = 1");
  expect(page.indexOf("error-overlay")).toBeLessThan(page.indexOf("</head>"));
  expect(previewPages.view3DFromHTML("<html><head></head>x</html>")).toMatch(/^<html><head><style>.*<\/head>x/s);
});

it("hands any text to the model viewer unchanged", () => {
  const text = 'v 1 2 3\n\\ `$` $& "quoted" </script><script>alert(1)</script>';
  const page = new DOMParser().parseFromString(previewPages.view3D(text), "text/html");
  const code = page.querySelector("script:not([src])")?.textContent ?? "";
  const [, embedded = ""] = /const content = (".*");\n/.exec(code) ?? [];
  expect(JSON.parse(embedded)).toBe(text);
});
