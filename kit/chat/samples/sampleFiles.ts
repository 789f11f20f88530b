import type { S3downloadUrlRequest } from "@kit/text/storedFiles";

/** A stand-in for the file storage: it makes a file of the asked kind. */
export const sampleStorage: S3downloadUrlRequest = async ({ filename }) => {
  const type = filename.slice(filename.lastIndexOf(".") + 1);
  const url = await makers[type]?.(filename);
  return { url: url ?? `${location.origin}/${filename}` };
};

const makers: Partial<Record<string, (name: string) => string | Promise<string>>> = {
  png: (name) => picture(name, 480, 320).toDataURL(),
  webm: () => film(),
  gltf: () => dataAddress("model/gltf+json", JSON.stringify(cube())),
};

const dataAddress = (type: string, text: string) => `data:${type};base64,${btoa(text)}`;

function picture(name: string, width: number, height: number) {
  const canvas = Object.assign(document.createElement("canvas"), { width, height });
  drawEvening(canvas, name.length / 40);
  return canvas;
}

function drawEvening(canvas: HTMLCanvasElement, time: number) {
  const pen = canvas.getContext("2d") as CanvasRenderingContext2D;
  const { width, height } = canvas;
  const sky = pen.createLinearGradient(0, 0, 0, height);
  sky.addColorStop(0, `hsl(${210 + 40 * time}, 50%, 45%)`);
  sky.addColorStop(1, "hsl(30, 70%, 70%)");
  pen.fillStyle = sky;
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = "#fff3c4";
  pen.beginPath();
  pen.arc(width * (0.2 + 0.6 * (time % 1)), height * 0.45, height / 9, 0, 7);
  pen.fill();
  pen.fillStyle = "#24403a";
  pen.beginPath();
  pen.moveTo(0, height);
  for (let x = 0; x <= width; x += 10) pen.lineTo(x, height * (0.75 + 0.08 * Math.sin(x / 60 + time * 3)));
  pen.lineTo(width, height);
  pen.fill();
}

/** Two seconds of a wandering sun. */
async function film(): Promise<string> {
  const canvas = picture("", 480, 270);
  const recorder = new MediaRecorder(canvas.captureStream(25), { mimeType: "video/webm" });
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  const stopped = new Promise((done) => {
    recorder.onstop = done;
  });
  recorder.start();
  for (let frame = 0; frame < 50; frame += 1) {
    drawEvening(canvas, frame / 50);
    await new Promise((next) => setTimeout(next, 40));
  }
  recorder.stop();
  await stopped;
  return URL.createObjectURL(new Blob(parts, { type: "video/webm" }));
}

/** A cube as a glTF document. */
function cube() {
  const corners = [0, 1, 2, 3, 4, 5, 6, 7].map((n) => [n & 1, (n >> 1) & 1, n >> 2]);
  const sides = [
    [0, 2, 3, 1],
    [4, 5, 7, 6],
    [0, 1, 5, 4],
    [2, 6, 7, 3],
    [0, 4, 6, 2],
    [1, 3, 7, 5],
  ];
  const places = sides.flatMap(([a = 0, b = 0, c = 0, d = 0]) => [a, b, c, a, c, d].flatMap((n) => corners[n] ?? []));
  const bytes = new Uint8Array(new Float32Array(places).buffer);
  return {
    asset: { version: "2.0" },
    scene: 0,
    scenes: [{ nodes: [0] }],
    nodes: [{ mesh: 0 }],
    meshes: [{ primitives: [{ attributes: { POSITION: 0 }, material: 0 }] }],
    materials: [{ pbrMetallicRoughness: { baseColorFactor: [0.11, 0.72, 0.78, 1] }, doubleSided: true }],
    accessors: [{ bufferView: 0, componentType: 5126, count: 36, type: "VEC3", min: [0, 0, 0], max: [1, 1, 1] }],
    bufferViews: [{ buffer: 0, byteLength: bytes.length }],
    buffers: [
      { byteLength: bytes.length, uri: dataAddress("application/octet-stream", String.fromCharCode(...bytes)) },
    ],
  };
}
