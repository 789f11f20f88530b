import { EventEmitter } from "node:events";
import { createWriteStream, rmSync } from "node:fs";
import { basename } from "node:path";
import { Readable, Transform } from "node:stream";
import { pipeline } from "node:stream/promises";
import type { ReadableStream } from "node:stream/web";
import type { DownloadItem as ElectronDownload, SaveDialogOptions, WebContents } from "electron";
import { dialog } from "./dialog";
import { net } from "./net";
import { defaultSession } from "./session";

type Implemented = Pick<
  ElectronDownload,
  | "cancel"
  | "getFilename"
  | "getReceivedBytes"
  | "getSavePath"
  | "getState"
  | "getTotalBytes"
  | "getURL"
  | "setSaveDialogOptions"
  | "setSavePath"
>;

/** The download of one file. */
export class DownloadItem extends EventEmitter implements Implemented {
  private state: ReturnType<ElectronDownload["getState"]> = "progressing";
  private fileName = "";
  private savePath = "";
  private dialogOptions: SaveDialogOptions = {};
  private receivedBytes = 0;
  private totalBytes = 0;
  private readonly cancellation = new AbortController();

  constructor(private readonly url: string) {
    super();
  }

  async start(contents: WebContents): Promise<void> {
    const { signal } = this.cancellation;
    try {
      // A blob address can only be read inside its page.
      const address = this.url.startsWith("blob:") ? await readBlob(contents, this.url) : this.url;
      const response = await net.fetch(address, { signal });
      if (!response.ok || !response.body) throw new Error(`Status ${response.status}`);
      this.totalBytes = Number(response.headers.get("content-length"));
      this.fileName = fileNameOf(response, this.url);
      defaultSession.emit("will-download", { preventDefault: () => this.cancel() }, this, contents);
      if (!this.savePath && !signal.aborted) await this.askForPath();
      signal.throwIfAborted();
      await this.save(response.body as ReadableStream);
      this.state = "completed";
    } catch {
      this.state = signal.aborted ? "cancelled" : "interrupted";
    }
    this.emit("done", {}, this.state);
  }

  cancel() {
    this.cancellation.abort();
  }

  getURL() {
    return this.url;
  }

  getFilename() {
    return this.fileName;
  }

  getSavePath() {
    return this.savePath;
  }

  getState() {
    return this.state;
  }

  getReceivedBytes() {
    return this.receivedBytes;
  }

  getTotalBytes() {
    return this.totalBytes;
  }

  setSavePath(path: string) {
    this.savePath = path;
  }

  setSaveDialogOptions(options: SaveDialogOptions) {
    this.dialogOptions = options;
  }

  private async askForPath() {
    const { canceled, filePath } = await dialog.showSaveDialog({ defaultPath: this.fileName, ...this.dialogOptions });
    if (canceled) this.cancel();
    this.savePath = filePath;
  }

  private async save(body: ReadableStream) {
    const counter = new Transform({
      transform: (chunk, _encoding, done) => {
        this.receivedBytes += chunk.length;
        this.emit("updated", {}, "progressing");
        done(null, chunk);
      },
    });
    const { signal } = this.cancellation;
    try {
      await pipeline(Readable.fromWeb(body), counter, createWriteStream(this.savePath), { signal });
    } catch (error) {
      rmSync(this.savePath, { force: true });
      throw error;
    }
  }
}

function fileNameOf(response: Response, url: string): string {
  const disposition = response.headers.get("content-disposition") ?? "";
  const [, encoded] = /filename\*=UTF-8''([^;]+)/i.exec(disposition) ?? [];
  const [, plain] = /filename="?([^";]+)/i.exec(disposition) ?? [];
  const path = /^https?:/.test(url) ? decodeURIComponent(new URL(url).pathname) : "";
  return basename(encoded ? decodeURIComponent(encoded) : (plain ?? path)) || "download";
}

const readBlob = (contents: WebContents, url: string): Promise<string> =>
  contents.executeJavaScript(`fetch(${JSON.stringify(url)}).then((response) => response.blob()).then((blob) =>
    new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result);
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(blob);
    }))`);
