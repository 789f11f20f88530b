import { expect, it } from "vitest";
import { messageAttachments, noAttachments, withFiles, withoutFile } from "./attachments";

it("sorts keys by kind, drops what no message can carry, and removes by place", () => {
  const keys = ["1/a.PDF", "1/b.mp4", "1/c.webp", "1/d.exe", "1/e.csv", "1/f.md"];
  const addresses = keys.map((key) => `https://files/${key}`);
  const all = withFiles(withFiles(noAttachments, keys.slice(0, 3), addresses), keys.slice(3), addresses.slice(3));
  expect(messageAttachments(all)).toEqual({
    files: ["1/a.PDF", "1/e.csv", "1/f.md"],
    audios: ["1/b.mp4"],
    images: ["1/c.webp"],
    videos: null,
  });
  expect(withoutFile(all, "file", 1).file).toEqual([
    { key: "1/a.PDF", address: "https://files/1/a.PDF" },
    { key: "1/f.md", address: "https://files/1/f.md" },
  ]);
});
