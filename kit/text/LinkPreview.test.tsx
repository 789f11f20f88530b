import { render, screen, waitFor } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { LinkPreview } from "./LinkPreview";
import { setPlatformHosts } from "./platformHosts";

const fetched = vi.fn<typeof fetch>();

beforeEach(() => {
  vi.stubGlobal("fetch", fetched);
  vi.spyOn(console, "error").mockImplementation(() => {});
  // A setting that a deployment left empty is contained in every address.
  setPlatformHosts(["app.example", ""]);
});
afterEach(() => {
  fetched.mockReset();
  setPlatformHosts([]);
});

const page = (head: string) => new Response(`<head>${head}</head>`, { headers: { "content-type": "text/html" } });

it("shows what the page says of itself", async () => {
  const head = `<script>say("<title>No</title>")</script><title>Terms</title><meta name="description" content="All of them"><meta property="og:image" content="/a.png">`;
  fetched.mockResolvedValue(page(head));
  render(<LinkPreview url="https://site.example/deep/page" />);
  await screen.findByText("Terms");
  expect(screen.getByText("All of them")).toBeDefined();
  expect(screen.getByAltText("Link Preview").getAttribute("src")).toBe("https://site.example/a.png");
  expect(fetched.mock.calls[0]?.[1]).toMatchObject({ credentials: "omit", referrerPolicy: "no-referrer" });
});

it("draws no more of an endless title than there is room for", async () => {
  fetched.mockResolvedValue(page(`<title>Terms ${"a\u0301".repeat(12_000)}</title>`));
  render(<LinkPreview url="https://site.example/" />);
  expect((await screen.findByText(/^Terms/)).textContent.length).toBeLessThan(5000);
});

it("reads the beginning of a page without end, and stops its transfer", async () => {
  const stop = vi.fn();
  const encoder = new TextEncoder();
  const endless = new ReadableStream({
    start: (page) => page.enqueue(encoder.encode("<title>Terms</title>")),
    pull: (page) => page.enqueue(encoder.encode("All of them. ".repeat(1000))),
    cancel: stop,
  });
  fetched.mockResolvedValue(new Response(endless, { headers: { "content-type": "text/html" } }));
  render(<LinkPreview url="https://site.example/" />);
  await screen.findByText("Terms");
  expect(stop).toHaveBeenCalledOnce();
});

it.each([
  "https://www.youtube.com/watch?v=abc_1&t=3",
  "https://www.youtube.com/watch?t=3&v=abc_1",
  "https://youtu.be/abc_1?t=3",
  "https://www.youtube.com/embed/abc_1",
])("shows the picture of the video %s", async (url) => {
  fetched.mockResolvedValue(page(""));
  render(<LinkPreview url={url} />);
  expect((await screen.findByAltText("Video Thumbnail")).getAttribute("src")).toContain("/vi/abc_1/maxresdefault.jpg");
});

it.each([
  "http://plain.example",
  "https://app.example/chats",
  "https://files-to-import-eu.example/x",
  "mailto:a@b.example",
])("neither fetches nor shows %s", (url) => {
  const { container } = render(<LinkPreview url={url} />);
  expect(container.textContent).toBe("");
  expect(fetched).not.toHaveBeenCalled();
});

it("shows nothing of a page that can't be read", async () => {
  fetched.mockRejectedValue(new TypeError("Failed to fetch"));
  const { container } = render(<LinkPreview url="https://site.example" />);
  expect(container.textContent).toBe("Loading...");
  await waitFor(() => expect(container.textContent).toBe(""));
});
