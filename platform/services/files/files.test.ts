/*
 * Checks the file routes and the storage behind them over real HTTP. Most tests ask a route for a
 * signed address, then send or fetch the bytes there and compare them. They share one running
 * platform and its data folder, so files stored by one test remain for the next. The test of
 * stopping starts a platform of its own, because the others still need theirs.
 */
import { randomBytes } from "node:crypto";
import { readdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { startServices, type TestServices, workspaceId, workspaceToken } from "../testing/startServices";

let platform: TestServices;
beforeAll(async () => {
  platform = await startServices();
});
afterAll(() => platform.stopAndDelete());

/**
 * Gets the address for a PUT. The import type becomes the first step of the key, so "plan.txt" is
 * stored as "imported_doc_files/plan.txt".
 */
async function uploadAddress(filename: string, importType = "imported_doc_files") {
  const query = new URLSearchParams({ filename, importType });
  const { data } = await platform.callAsUser("GET", `/documents/requestUploadURL?${query}`);
  // The route puts the address into a JSON string inside its reply, so that string has to be
  // parsed separately.
  return JSON.parse(data.body).uploadURL as string;
}

/**
 * With the context "pdf" the route takes the filename as the whole key and looks for no job. The
 * result is undefined when there is no such file, in spite of the cast.
 */
async function downloadAddress(filename: string) {
  const query = new URLSearchParams({ filename, type: "", workspaceid: workspaceId, logId: "null", context: "pdf" });
  const { data } = await platform.callAsUser("GET", `/documents/requestDownloadURL?${query}`);
  return data.url as string;
}

// The names hold signs that have a meaning in addresses, and a slash that must stay a separator.
// Known extensions decide the content type, while "unknown" is not in the table, so there the
// "generic" sent by the client is kept.
it.each([
  ["photo 1.png", "image/png"],
  ["wörk/ä&b=c #1?.txt", "text/plain; charset=utf-8"],
  ["100%.md", "text/markdown; charset=utf-8"],
  ["drawing.unknown", "generic"],
])("gives back what was uploaded as %s", async (name, contentType) => {
  const bytes = randomBytes(3_000_000);
  const headers = { "content-type": "generic", origin: "https://page.example" };
  const upload = await fetch(await uploadAddress(name), { method: "PUT", headers, body: bytes });
  expect(upload.status).toBe(200);

  const address = await downloadAddress(`imported_doc_files/${name}`);
  // The name's question mark is escaped because it goes into a pattern, where "1?" would mean an
  // optional 1. If the storage left it unencoded in the address, the query would begin there and
  // the path would end too early.
  expect(decodeURIComponent(new URL(address).pathname)).toMatch(
    new RegExp(`/${name.split("/").at(-1)?.replace("?", "\\?")}$`),
  );
  const download = await fetch(address, { headers });
  expect(Buffer.from(await download.arrayBuffer()).equals(bytes)).toBe(true);
  expect(Object.fromEntries(download.headers)).toMatchObject({
    "content-type": contentType,
    "access-control-allow-origin": "https://page.example",
  });

  // A range includes both ends, so 10-19 is ten bytes. The end of subarray is excluded, hence the
  // 20.
  const part = await fetch(address, { headers: { range: "bytes=10-19" } });
  expect([part.status, part.headers.get("content-range")]).toEqual([206, "bytes 10-19/3000000"]);
  expect(Buffer.from(await part.arrayBuffer()).equals(bytes.subarray(10, 20))).toBe(true);
});

it("files an agent's voice with the recordings", async () => {
  // This import type is mapped to another folder, so the download has to ask for
  // "imported_audio_files".
  await fetch(await uploadAddress("voice.wav", "imported_audio_voices"), { method: "PUT", body: "RIFF" });
  expect(await (await fetch(await downloadAddress("imported_audio_files/voice.wav"))).text()).toBe("RIFF");
});

it("replaces a file while somebody reads it, and keeps none that was cut off", async () => {
  const put = async (body: string) => fetch(await uploadAddress("plan.txt"), { method: "PUT", body });
  await put("first");
  const address = await downloadAddress("imported_doc_files/plan.txt");
  const filesOnDisk = () => readdirSync(join(platform.dataFolder, "files"));
  const before = filesOnDisk();
  // Sends three bytes and breaks off only once a new file has appeared on the disk. An earlier
  // break could come before the server had begun to write, and then there would be nothing to
  // clean up.
  const cutOff = new ReadableStream({
    start: (controller) => controller.enqueue(Buffer.from("sec")),
    async pull(controller) {
      await vi.waitFor(() => expect(filesOnDisk()).not.toEqual(before));
      controller.error(new Error("The network is gone"));
    },
  });
  // Node's fetch demands "duplex" for a body that is a stream.
  const options = { method: "PUT", body: cutOff, duplex: "half" } as RequestInit;
  await expect(fetch(await uploadAddress("plan.txt"), options)).rejects.toThrow();
  // The client learns of the failure before the server has removed the partial file, so this has
  // to wait.
  await vi.waitFor(() => expect(filesOnDisk()).toEqual(before));
  // A signature covers the method, the key and the expiry but not the content. The same address
  // therefore gives the old text now and the new text after the next upload.
  expect(await (await fetch(address)).text()).toBe("first");
  await put("third");
  expect(await (await fetch(address)).text()).toBe("third");
});

it("refuses addresses that were not signed for the request", async () => {
  // This address is signed for a PUT of one key. The four requests change the method, the key and
  // the expiry, and leave out the query.
  const address = await uploadAddress("secret.txt");
  const other = address.replace("secret.txt", "another.txt");
  const later = address.replace(/expires=\d+/, `expires=${Date.now() + 1e12}`);
  const statuses = await Promise.all([
    fetch(address).then(({ status }) => status),
    fetch(other, { method: "PUT", body: "x" }).then(({ status }) => status),
    fetch(later, { method: "PUT", body: "x" }).then(({ status }) => status),
    fetch(address.split("?")[0] ?? "", { method: "PUT", body: "x" }).then(({ status }) => status),
  ]);
  // All four fail at the signature, which is compared before the expiry is looked at. Without a
  // query it has length 0 instead of 64 and is refused by its length alone.
  expect(statuses).toEqual([403, 403, 403, 403]);
});

// The key is checked when the address is made, so the refusal comes from the route. In "a//b" it
// is the empty step between the slashes that is refused.
it.each(["../../journal", "a/../../b", "./x", "a//b"])("takes no file named %s", async (filename) => {
  const query = new URLSearchParams({ filename, importType: "imported-image" });
  const reply = await platform.callAsUser("GET", `/documents/requestUploadURL?${query}`);
  expect(reply).toMatchObject({ status: 400, data: { message: expect.stringContaining(filename) } });
});

// Nobody uploads these pictures. The storage makes and saves a sample when such a key is first
// asked for.
it("has sample pictures in every workspace and no address for an unknown file", async () => {
  for (const key of [`imported-image/${workspaceId}/photo.png`, "imported-image/pdf-image-12.png"]) {
    const picture = await fetch(await downloadAddress(key));
    expect(picture.headers.get("content-type")).toBe("image/png");
  }
  expect(await downloadAddress("imported-image/nothing.png")).toBeUndefined();
});

it("lists the files of a job and gives them by their name alone", async () => {
  const job = { workspaceid: workspaceId, logId: "job", context: "batch", type: "bm" };
  // The import type and the filename together give exactly the folder of the job: context,
  // workspace, log.
  await fetch(await uploadAddress(`${workspaceId}/job/output.csv`, "batch"), { method: "PUT", body: "a;b" });
  const list = await platform.callAsUser("GET", `/documents/getAvailableFilesForLog?${new URLSearchParams(job)}`);
  expect(list.data).toEqual({ Contents: [{ Key: `batch/${workspaceId}/job/output.csv` }] });
  // The context "batch" makes the route put the job's folder before the bare name.
  const query = new URLSearchParams({ ...job, filename: "output.csv" });
  const { data } = await platform.callAsUser("GET", `/documents/requestDownloadURL?${query}`);
  expect(await (await fetch(data.url)).text()).toBe("a;b");
});

it("takes a batch as a form", async () => {
  const body = new FormData();
  body.append("filename", new File(["a;b"], "questions.csv"));
  // No content type is set here, because fetch derives it from the body. A form gets its boundary
  // that way, and a plain string gets a text type that can't be read as a form, hence the 400.
  const post = (headers: Record<string, string>, form: BodyInit) =>
    fetch(`${platform.origin}/documents/uploadBatchParsing`, { method: "POST", headers, body: form });
  const reply = await post({ "x-api-key": workspaceToken }, body);
  const { key } = await reply.json();
  expect(await (await fetch(await downloadAddress(key))).text()).toBe("a;b");
  expect((await post({ "x-api-key": workspaceToken }, "no form")).status).toBe(400);
  expect((await post({}, body)).status).toBe(401);
});

it("has books of fifty and fifty-one pages", async () => {
  const { getDocument } = await import("pdfjs-dist/legacy/build/pdf.mjs");
  for (const [name, length] of [
    ["handbook.pdf", 50],
    ["catalogue.pdf", 51],
  ] as const) {
    const file = await fetch(await downloadAddress(`imported_doc_files/${workspaceId}/${name}`));
    expect(file.headers.get("content-type")).toBe("application/pdf");
    const book = await getDocument({ data: new Uint8Array(await file.arrayBuffer()), verbosity: 0 }).promise;
    // The outline has one entry for every five pages begun: 50 pages give 10 entries, and 51 give
    // 11.
    expect([book.numPages, (await book.getOutline()).length]).toEqual([length, Math.ceil(length / 5)]);
    // The last page must show its own number. Items without "str" are marks and hold no text.
    const { items } = await (await book.getPage(length)).getTextContent();
    expect(items.map((item) => ("str" in item ? item.str : "")).join(" ")).toContain(String(length));
  }
});

it("fails the uploads that a test names, after the whole file was sent", async () => {
  // The text is looked for in the key, so only the second upload is hit.
  platform.control.disturb({ operation: "storage.upload", effect: "fail", matching: "second" });
  const body = randomBytes(5_000_000);
  const put = async (name: string) => (await fetch(await uploadAddress(name), { method: "PUT", body })).status;
  // The storage lets the rest of a refused body flow in, so the client can read the 500 instead of
  // losing its connection.
  expect([await put("first.pdf"), await put("second.pdf")]).toEqual([200, 500]);
});

it("finishes what it was asked for before it ends", async () => {
  const ending = await startServices();
  const path = "/documents/requestDownloadURL";
  // The hour keeps the request waiting inside the platform until it is stopped.
  ending.control.disturb({ operation: path, delayMs: 3_600_000 });
  const asked = ending.callAsUser("GET", `${path}?filename=imported-image/photo.png`);
  // The expectation is attached before the stop, so that the rejection finds a handler as soon as
  // it happens.
  const answer = expect(asked).rejects.toThrow();
  // The stop must come after the request has arrived, or there would be no work to finish.
  await vi.waitFor(() => expect(ending.control.counts()).toHaveProperty([path]));
  await ending.stop();
  await answer;
  // The client got no answer, yet the sample was made and its key was recorded. The folder has to
  // outlive the stop for this check, so it is deleted by hand afterwards.
  expect(readFileSync(join(ending.dataFolder, "journal"), "utf8")).toContain("imported-image/photo.png");
  rmSync(ending.dataFolder, { recursive: true });
});

it("lets tests disturb a single file", async () => {
  const key = `imported-image/${workspaceId}/photo.png`;
  // The operation's name contains the key, so other files are not affected. After one failure the
  // disturbance is used up and the same request succeeds.
  platform.control.disturb({ operation: `address of ${key}`, effect: "fail", times: 1 });
  const query = new URLSearchParams({ filename: key });
  const ask = () => platform.callAsUser("GET", `/documents/requestDownloadURL?${query}`);
  expect((await ask()).status).toBe(500);
  expect((await ask()).status).toBe(200);
});
