import { pdf } from "@platform/services/files/pdf";
import type { Page } from "playwright-core";
import { afterAll, beforeAll, expect, test } from "vitest";
import { signInToProgram } from "./harness/signInToProgram";
import { startTestRun, type TestProgram, type TestRun } from "./harness/startTestRun";

let run: TestRun;
let program: TestProgram;
let page: Page;
beforeAll(async () => {
  run = await startTestRun();
  program = await run.openProgram();
  await signInToProgram(run, program, "Olivia Hart");
  page = program.page;
  await page.getByText("Northwind Support").first().click();
  await page.getByText("Knowledge hub").first().click();
  await page.getByRole("treeitem").first().waitFor();
});
afterAll(async () => {
  await program?.quit();
  await run?.stop();
});

async function importFile(icon: string, file: { name: string; mimeType: string; buffer: Buffer }) {
  const [chooser] = await Promise.all([
    page.waitForEvent("filechooser"),
    page.getByRole("button", { name: icon }).click(),
  ]);
  await chooser.setFiles(file);
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("combobox", { name: "Topics" }).click();
  await page.getByRole("option", { name: "Returns" }).click();
  // The list stays open for further topics.
  await page.keyboard.press("Escape");
  await dialog.getByText("Upload", { exact: true }).click();
  await dialog.waitFor({ state: "detached" });
}

test("a PDF is imported, and read page by page", async () => {
  const pages = Array.from({ length: 12 }, (_, index) => ({
    heading: `Chapter ${index + 1}`,
    lines: ["Take <b>care</b>"],
  }));
  await importFile("Upload PDF", { name: "Care.pdf", mimeType: "application/pdf", buffer: pdf(pages) });
  await page.getByText("Chapter 1", { exact: true }).waitFor();
  await page.getByRole("textbox", { name: "Go to page" }).fill("3x99");
  await page.keyboard.press("Enter");
  await page.getByText("Chapter 12", { exact: true }).waitFor();
  await page.getByText("Contents").click();
  await page.getByRole("button", { name: "Chapter 5" }).click();
  await page.locator("canvas + *").getByText("Chapter 5", { exact: true }).waitFor();
  const inkedPixels = await page.locator("#root canvas").evaluate((canvas: HTMLCanvasElement) => {
    const { data } = canvas.getContext("2d")?.getImageData(0, 0, canvas.width, canvas.height) ?? { data: [] };
    return data.filter((value, index) => index % 4 === 0 && value < 100).length;
  });
  expect(inkedPixels).toBeGreaterThan(100);
});

test("an imported page runs without reaching the program around it", async () => {
  const script = `document.body.append(origin, "; ", typeof desktopBridge);
    try { document.body.append("; ", parent.document.title) } catch { document.body.append("; locked out") }
    top.location = "https://example.com"`;
  const buffer = Buffer.from(`<body>Hello <script>${script}</script>`);
  await importFile("Upload other files", { name: "Page.html", mimeType: "text/html", buffer });
  const body = page.frameLocator("[title='HTML Content']").locator("body");
  await expect.poll(() => body.innerText()).toBe("Hello null; undefined; locked out");
  expect(page.url()).not.toContain("example.com");
});
