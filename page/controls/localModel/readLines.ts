/**
 * Reads the answer of a model server, which sends one JSON object in each line. Yields the lines that each block
 * completes. A block may end anywhere, even within a letter.
 */
export async function* readLines(body: ReadableStream<Uint8Array>): AsyncGenerator<string[]> {
  const reader = body.pipeThrough(new TextDecoderStream() as TransformStream<Uint8Array, string>).getReader();
  let rest = "";
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    const lines = (rest + part.value).split("\n");
    rest = lines.pop() ?? "";
    yield lines;
  }
  yield [rest];
}
