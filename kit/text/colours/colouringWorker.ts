import { type ColouringCall, colouredPieces } from "./colouredPieces";

addEventListener("message", ({ data: calls }: MessageEvent<ColouringCall[]>) => {
  for (const call of calls) postMessage(colouredPieces(call));
});
