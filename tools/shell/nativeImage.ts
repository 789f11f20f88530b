import { existsSync, readFileSync } from "node:fs";
import type { NativeImage as Image, NativeImage, Size } from "electron";

type Implemented = Pick<Image, "getSize" | "isEmpty" | "resize" | "setTemplateImage" | "toDataURL">;

/** An image made of a PNG file and the size in which it is drawn. */
function createImage(file?: Buffer, size = { width: 0, height: 0 }): NativeImage {
  const image: Implemented = {
    isEmpty: () => size.width === 0,
    getSize: () => size as Size & number,
    resize: ({ width = size.width, height = size.height }) => createImage(file, { width, height }),
    setTemplateImage: () => {},
    toDataURL: () => `data:image/png;base64,${file?.toString("base64") ?? ""}`,
  };
  return image as NativeImage;
}

export const nativeImage = {
  createFromPath(path: string) {
    const file = existsSync(path) ? readFileSync(path) : Buffer.alloc(0);
    if (file.toString("latin1", 1, 4) !== "PNG") return createImage();
    return createImage(file, { width: file.readUInt32BE(16), height: file.readUInt32BE(20) });
  },
};
