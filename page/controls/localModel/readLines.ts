/**
 * Reads what a model server writes bit by bit, one JSON object in each line. Gives the lines that each block has completed:
 * networks cut where they like, also within a line and a letter.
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
