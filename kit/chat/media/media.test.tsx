import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { ImageGeneration } from "./ImageGeneration";
import { ImagePreview } from "./ImagePreview";

const S3downloadUrlRequest = vi.fn(async ({ filename }: { filename: string }) => ({
  url: `https://files.example/${filename}`,
}));

it.each([
  { kind: "image", path: "w/a.png" },
  { kind: "document", path: "w/a.pdf" },
] as const)("opens a stored $kind, inside the desktop shell through its save dialog", async ({ kind, path }) => {
  const open = vi.fn();
  const downloadFileDl = vi.fn();
  vi.stubGlobal("open", open);
  render(<ImagePreview path={path} type={kind} workspaceid="w" S3downloadUrlRequest={S3downloadUrlRequest} />);
  const file = await screen.findByRole("button");
  const type = path.slice(-3);
  const request = { workspaceid: "w", logId: null, type, filename: path, context: "pdf" };
  expect(S3downloadUrlRequest).toHaveBeenLastCalledWith(request);

  fireEvent.click(file);
  expect(open).toHaveBeenCalledExactlyOnceWith(`https://files.example/${path}`, "_blank", "noopener");
  vi.stubGlobal("desktopBridge", { downloadFileDl });
  fireEvent.click(file);
  expect(downloadFileDl).toHaveBeenCalledExactlyOnceWith(`https://files.example/${path}`, "_blank");
  expect(open).toHaveBeenCalledOnce();
});

it.each([
  { path: "imported_doc_files/w/1780560000000report2026.pdf", shown: "report2026.pdf" },
  { path: "imported_doc_files/w/1780560000000.pdf", shown: "1780560000000.pdf" },
  { path: "output/w/4006381333931labels.pdf", shown: "4006381333931labels.pdf" },
])("names $path $shown", async ({ path, shown }) => {
  render(<ImagePreview path={path} type="document" S3downloadUrlRequest={S3downloadUrlRequest} />);
  await screen.findByText(shown);
});

it("finds a file again when the network is back", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const request = vi.fn(S3downloadUrlRequest).mockRejectedValueOnce(new Error("offline"));
  render(<ImagePreview path="w/a.pdf" type="document" S3downloadUrlRequest={request} />);
  const failure = ["Error finding stored files:", expect.anything()];
  await vi.waitFor(() => expect(console.warn).toHaveBeenCalledWith(...failure));
  expect(screen.queryByText("a.pdf")).toBeNull();
  window.dispatchEvent(new Event("online"));
  expect(await screen.findByText("a.pdf")).toBeDefined();
});

it("opens nothing that is not on the web", async () => {
  const open = vi.fn();
  vi.stubGlobal("open", open);
  const url = "javascript:alert(1)";
  render(<ImagePreview path="a.pdf" type="document" S3downloadUrlRequest={async () => ({ url })} />);
  fireEvent.click(await screen.findByText("a.pdf"));
  expect(open).not.toHaveBeenCalled();
});

it("shows a planner's internal pictures, but not its internal files", async () => {
  const path = "w/output/_internal_step_1/plan";
  render(
    <>
      <ImagePreview path={`${path}.txt`} type="document" S3downloadUrlRequest={S3downloadUrlRequest} />
      <ImagePreview path={`${path}.png`} S3downloadUrlRequest={S3downloadUrlRequest} />
    </>,
  );
  await screen.findByRole("img", { name: "vq_image" });
  expect(screen.queryByText("plan.txt")).toBeNull();
});

it("lets one of several generated images be chosen and given up", async () => {
  const onImageSelected = vi.fn();
  const props = { _urls: ["a.png", "b.png"], onImageSelected, S3downloadUrlRequest };
  const { rerender } = render(<ImageGeneration {...props} />);
  fireEvent.click(await screen.findByRole("button", { name: "b.png" }));
  expect(onImageSelected).toHaveBeenLastCalledWith("https://files.example/b.png", "b.png");
  rerender(<ImageGeneration {...props} selectedImage="https://files.example/b.png?signature=2" />);
  fireEvent.click(screen.getByRole("button", { name: "b.png", pressed: true }));
  expect(onImageSelected).toHaveBeenLastCalledWith(null, null);
});
