import { afterEach, expect, it, vi } from "vitest";

const requestSingleInstanceLock = vi.fn<() => boolean>();
vi.mock("electron", () => ({ app: { requestSingleInstanceLock } }));
const { lockInstance } = await import("./lockInstance");

const { argv } = process;
afterEach(() => {
  process.argv = argv;
  vi.unstubAllEnvs();
  requestSingleInstanceLock.mockReset();
});

it.each([
  { name: "a first start", running: 0, requests: 1, isLocked: true },
  { name: "a second start", running: 1, requests: 1, isLocked: false },
  { name: "a start after an update", mark: "true", running: 2, requests: 3, isLocked: true },
  {
    name: "a link from a program with the updater's mark",
    mark: "true",
    link: true,
    running: 2,
    requests: 1,
    isLocked: false,
  },
])("$name asks $requests times", ({ mark, link, running, requests, isLocked }) => {
  vi.stubEnv("APPIMAGE_SILENT_INSTALL", mark);
  process.argv = ["velquora", "--no-sandbox", ...(link ? ["velquora://auth/callback?code=1"] : [])];
  for (let refusal = 0; refusal < running; refusal += 1) requestSingleInstanceLock.mockReturnValueOnce(false);
  requestSingleInstanceLock.mockReturnValue(true);
  expect(lockInstance()).toBe(isLocked);
  expect(requestSingleInstanceLock).toHaveBeenCalledTimes(requests);
  expect(process.env).not.toHaveProperty("APPIMAGE_SILENT_INSTALL");
});
