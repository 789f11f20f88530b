import { expect, it } from "vitest";
import { readLines } from "./readLines";

it.each([1, 5, 1000])("puts lines together again that were cut every %i bytes", async (size) => {
  const lines = ['{"content":"Zoë 🏕"}', "", '{"done":true}'];
  const bytes = new TextEncoder().encode(lines.join("\n"));
  const body = new ReadableStream<Uint8Array>({
    start(controller) {
      for (let at = 0; at < bytes.length; at += size) controller.enqueue(bytes.slice(at, at + size));
      controller.close();
    },
  });
  const read: string[] = [];
  for await (const completed of readLines(body)) read.push(...completed);
  expect(read).toEqual(lines);
});
