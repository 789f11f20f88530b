import { startServer } from "@page/data/testing/startServer";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { localModelServerPath } from "@platform/services/createLocalModelServer";
import { act, renderHook } from "@testing-library/react";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { useOllama } from "./useOllama";

const modelServer = new URL(localModelServerPath, EnvironmentConfig.REST_ENDPOINT).href;
let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.close());

async function pull(tag: string, address = modelServer) {
  const { result } = renderHook(() => useOllama(address));
  await act(() => result.current.loadModel(tag));
  return result.current;
}

it("has the server fetch a model, however its report is cut", async () => {
  expect(await pull("gemma2:2b")).toMatchObject({
    loadedModel: "gemma2:2b",
    downloadingModel: null,
    pullProgress: 100,
    pullStatus: "Model loaded successfully!",
    isLoading: false,
    error: null,
  });
});

it.each([
  ["the server refuses the name", "mixtral 8x7B", undefined, "invalid model name: mixtral 8x7B", "pulling manifest"],
  ["there is no such address", "mistral", { status: 404 }, "HTTP error! status: 404", "Starting model pull..."],
  ["it answers nonsense", "mistral", { body: '{"status":"half"}\n<html>' }, /JSON/, "half"],
])("says why a model could not be fetched: %s", async (_, tag, reply, message, status) => {
  vi.spyOn(console, "error").mockReturnValue();
  if (reply) server.answer({ headers: { "access-control-allow-origin": "*" }, ...reply });
  const { error, ...rest } = await pull(tag, reply ? server.address : modelServer);
  expect(error).toMatch(message);
  expect(rest).toMatchObject({ loadedModel: null, pullProgress: 0, pullStatus: status, isLoading: false });
});
