// @ts-expect-error: jsdom has no types.
import { JSDOM } from "jsdom";
import { expect, it } from "vitest";
import { widgetAddress, widgetEmbedCode } from "./widget";

it.each([
  ["dark", "/w%2F1/a/vq_dark"],
  ["light", "/w%2F1/a/vq_light"],
  ["auto", "/w%2F1/a"],
  [null, "/w%2F1/a"],
])("leads to the agent's page with the theme %s", (forcedTheme, path) => {
  expect(widgetAddress({ workspaceId: "w/1", agentId: "a", forcedTheme }).endsWith(path)).toBe(true);
});

it("opens, renews and closes the chat in a foreign page, whatever the agent's name holds", () => {
  const label = `<img src=x onerror="window.hacked = 1"> & 'Sons'`;
  const code = widgetEmbedCode({ workspaceId: "w", agentId: "a" }, label);
  expect(code.split("\n")).toHaveLength(30);

  // A separate page, like a customer's website.
  const { document } = new JSDOM(code, { runScripts: "dangerously" }).window;
  const button = (id: string) => document.getElementById(id) as HTMLElement;
  const shown = () =>
    ["vqWidget", "vqOpenChat", "vqStartNew", "vqCloseChat"].filter((id) => button(id).style.display !== "none");
  expect(button("vqOpenChat").textContent).toBe(`Chat with ${label}`);
  expect(document.querySelector("img")).toBeNull();

  button("vqOpenChat").click();
  expect(shown()).toEqual(["vqWidget", "vqStartNew", "vqCloseChat"]);
  button("vqStartNew").click();
  expect(shown()).toContain("vqWidget");
  button("vqCloseChat").click();
  expect(shown()).toContain("vqOpenChat");
  expect(shown()).not.toContain("vqStartNew");
});
