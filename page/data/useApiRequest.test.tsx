import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import type { ApiResponse } from "./HttpClient";
import { useApiRequest } from "./useApiRequest";

const success = <Data,>(data: Data): ApiResponse<Data> => ({ ok: true, status: 200, data, problem: null });
const failure: ApiResponse<never> = {
  ok: false,
  status: 500,
  data: null,
  problem: "server-error",
  originalError: new Error("Request failed with status 500"),
  duration: 30000,
};

type Answer = ApiResponse<unknown> | undefined;

function renderRequest(answer: Answer, ...options: unknown[]) {
  const [parseJson, enforceTimeout] = options as [boolean?, boolean?];
  const apiFn = vi.fn(async (..._args: unknown[]) => answer);
  const hook = renderHook(() => useApiRequest(apiFn, "extra", parseJson, enforceTimeout));
  return { ...hook, apiFn };
}

it.each<{ what: string; answer: Answer; parseJson?: boolean; data: unknown; error: boolean; result: unknown }>([
  { what: "a record", answer: success({ a: 1 }), data: { a: 1 }, error: false, result: { a: 1 } },
  { what: "an empty list", answer: success([]), data: [], error: false, result: [] },
  { what: "JSON text", answer: success("[1,2]"), parseJson: true, data: [1, 2], error: false, result: "[1,2]" },
  { what: "text that is no JSON", answer: success("a"), parseJson: true, data: "a", error: false, result: "a" },
  { what: "an empty body", answer: success(null), data: [], error: true, result: null },
  {
    what: "a failure with a body",
    answer: { ...failure, data: { m: 1 } },
    data: { m: 1 },
    error: true,
    result: { m: 1 },
  },
  { what: "no request at all", answer: { ok: false, data: null }, data: [], error: true, result: null },
  { what: "no answer", answer: undefined, data: [], error: true, result: undefined },
])("keeps $what", async ({ answer, parseJson, data, error, result }) => {
  const { result: hook, apiFn } = renderRequest(answer, parseJson);
  expect(hook.current).toMatchObject({ data: [], error: null, loading: false, wasInvoked: false });
  await act(async () => expect(await hook.current.apiRequest("a", "b")).toEqual(result));
  expect(apiFn).toHaveBeenCalledWith("a", "b");
  expect(hook.current).toMatchObject({ data, error, loading: false, wasInvoked: true });
  expect(hook.current.errorMessage).toBe(answer?.originalError?.message ?? null);
});

it("gives every running call its own answer and loads until the last has ended", async () => {
  const answers: ((answer: ApiResponse<string>) => void)[] = [];
  const slow = () => new Promise<ApiResponse<string>>((resolve) => answers.push(resolve));
  const { result: hook } = renderHook(() => useApiRequest(slow));
  const { current: request } = hook;
  await act(async () => {
    const first = request.apiRequest();
    const second = request.apiRequestWithResponse();
    answers[1]({ ...failure, data: "second" as never });
    await expect(second).resolves.toMatchObject({ ok: false, data: "second" });
    expect(request).toMatchObject({ loading: true, error: true, data: "second" });
    answers[0](success("first"));
    await expect(first).resolves.toBe("first");
  });
  expect(hook.current).toBe(request);
  expect(request).toMatchObject({ loading: false, error: false, data: "first" });
});

it("passes on what the service throws, and stops loading", async () => {
  vi.useFakeTimers({ now: 1000, toFake: ["Date"] });
  const broken = async (): Promise<ApiResponse> => {
    vi.setSystemTime(2000);
    throw new Error("No session");
  };
  const { result: hook } = renderHook(() => useApiRequest(broken));
  expect(hook.current.lastUpdate).toBe(1000);
  await act(() => expect(hook.current.apiRequest()).rejects.toThrow("No session"));
  expect(hook.current).toMatchObject({ loading: false, lastUpdate: 2000 });
  vi.useRealTimers();
});

it("judges the time only of failed answers", async () => {
  const late = renderRequest(failure, false, true).result;
  await act(() => expect(late.current.apiRequest()).rejects.toThrow("The request timed out"));
  const inTime = renderRequest({ ...success("a"), duration: 30000 }, false, true).result;
  await act(() => expect(inTime.current.apiRequest()).resolves.toBe("a"));
});

it.each([
  { answer: success("fine"), succeeds: true },
  { answer: success(null), succeeds: true },
  { answer: success("<html>\r\n<head><title>502 Bad Gateway</title>"), succeeds: false },
  { answer: failure, succeeds: false },
])("calls back for $answer.data", async ({ answer, succeeds }) => {
  const { result: hook, apiFn } = renderRequest(answer);
  const [onSuccess, onError] = [vi.fn(), vi.fn()];
  await act(async () => {
    expect(await hook.current.request(onSuccess, onError, "a")).toBe(succeeds ? answer.data : undefined);
  });
  expect(apiFn).toHaveBeenCalledWith("a", "extra");
  expect([onSuccess.mock.calls, onError.mock.calls]).toEqual(succeeds ? [[[answer.data]], []] : [[], [[]]]);
  expect(hook.current.error).toBe(!succeeds);
});
