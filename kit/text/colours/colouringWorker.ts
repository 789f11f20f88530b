import { type ColouringCall, colouredPieces } from "./colouredPieces";

addEventListener("message", ({ data }: MessageEvent<ColouringCall>) => postMessage(colouredPieces(data)));
