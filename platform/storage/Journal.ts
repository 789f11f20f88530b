import { closeSync, existsSync, fsyncSync, openSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { type FileHandle, open } from "node:fs/promises";
import { dirname } from "node:path";

/** A value under its key in one of the stores. An entry without a value deletes the key. */
type Entry = [store: string, key: string, value?: unknown];

const lineFeed = 10;

/** Everything that the platform stores: in memory, and in a file that only grows until the next start. */
export class Journal {
  private readonly stores: Map<string, Map<string, unknown>>;
  private waitingLines: string[] = [];
  private nextFlush: Promise<void> | undefined;
  private lastFlush: Promise<void> = Promise.resolve();

  private constructor(
    private readonly file: FileHandle,
    private size: number,
    stores: Map<string, Map<string, unknown>>,
  ) {
    this.stores = stores;
  }

  static async open(path: string) {
    const { stores, size } = existsSync(path) ? load(path) : { stores: new Map(), size: 0 };
    const file = await open(path, "a");
    // A process that was killed while it was writing leaves half a line. Nobody was told that this write has succeeded.
    await file.truncate(size);
    return new Journal(file, size, stores);
  }

  /** The values of a store. They must not be changed. */
  values<Value>(store: string): ReadonlyMap<string, Value> {
    return this.changeable(store) as Map<string, Value>;
  }

  /** Changes the value in memory at once. Resolves when the change is on the disk. */
  write(store: string, key: string, value: unknown): Promise<void> {
    const values = this.changeable(store);
    if (value === undefined) values.delete(key);
    else values.set(key, value);
    const entry: Entry = value === undefined ? [store, key] : [store, key, value];
    this.waitingLines.push(`${JSON.stringify(entry)}\n`);
    // Everything that is written during a flush goes with the next one.
    this.nextFlush ??= this.flushAfter(this.lastFlush);
    return this.nextFlush;
  }

  async close() {
    await (this.nextFlush ?? this.lastFlush);
    await this.file.close();
  }

  private changeable(store: string) {
    let values = this.stores.get(store);
    if (!values) {
      values = new Map();
      this.stores.set(store, values);
    }
    return values;
  }

  private flushAfter(earlier: Promise<void>) {
    const flush = earlier.then(() => this.flush());
    this.lastFlush = flush.catch(() => undefined);
    return flush;
  }

  private async flush() {
    const bytes = Buffer.from(this.waitingLines.join(""));
    this.waitingLines = [];
    this.nextFlush = undefined;
    try {
      await this.file.appendFile(bytes);
      await this.file.datasync();
      this.size += bytes.length;
    } catch (error) {
      // Removes the half-written line, so that the next one doesn't continue it.
      await this.file.truncate(this.size);
      throw error;
    }
  }
}

/** Reads the journal. When most of it is outdated, writes it again with only the last entry of each key. */
function load(path: string) {
  const bytes = readFileSync(path);
  const stores = new Map<string, Map<string, unknown>>();
  const lastLines = new Map<string, Buffer>();
  let start = 0;
  for (let end = bytes.indexOf(lineFeed); end >= 0; end = bytes.indexOf(lineFeed, start)) {
    const line = bytes.subarray(start, end + 1);
    const [store, key, value] = parseLine(line, path, start);
    const values = stores.get(store) ?? new Map();
    stores.set(store, values);
    const lineKey = `${store}\n${key}`;
    if (value === undefined) {
      values.delete(key);
      lastLines.delete(lineKey);
    } else {
      values.set(key, value);
      lastLines.set(lineKey, line);
    }
    start = end + 1;
  }

  let keptSize = 0;
  for (const line of lastLines.values()) keptSize += line.length;
  if (start < 2 * keptSize) return { stores, size: start };
  replaceFile(path, Buffer.concat([...lastLines.values()]));
  return { stores, size: keptSize };
}

function parseLine(line: Buffer, path: string, position: number): Entry {
  try {
    return JSON.parse(line.toString("utf8"));
  } catch {
    throw new Error(`${path} is damaged at byte ${position}. Delete the data folder to start afresh.`);
  }
}

/** Replaces a file so that its path always holds either the whole old file or the whole new one. */
function replaceFile(path: string, bytes: Buffer) {
  const newPath = `${path}.new`;
  writeFileSync(newPath, bytes, { flush: true });
  renameSync(newPath, path);
  const folder = openSync(dirname(path), "r");
  fsyncSync(folder);
  closeSync(folder);
}
