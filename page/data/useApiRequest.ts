import { useReducer, useState } from "react";
import type { ApiResponse } from "./HttpClient";

type ApiFunction<Args extends unknown[], Data> = (...args: Args) => Promise<ApiResponse<Data> | null | undefined>;

/** One object for the life of the screen, so that code which runs after a call reads the newest values. */
export interface ApiRequestState<Args extends unknown[], Data> {
  /** The data of the call that ended last. An empty list before any call has ended. */
  data: Data | never[];
  response: ApiResponse<Data> | null;
  error: boolean | null;
  errorMessage: string | null;
  /** True until all running calls have ended. */
  loading: boolean;
  /** Milliseconds since the epoch. */
  lastUpdate: number;
  wasInvoked: boolean;
  /** Resolves to the data of this call's own reply, also of a failed one. */
  apiRequest(...args: Args): Promise<Data | null | undefined>;
  /** The same call for those who must know whether it succeeded: resolves to the whole reply. */
  apiRequestWithResponse(...args: Args): Promise<ApiResponse<Data> | null | undefined>;
  /** Passes `extraArgument` on as the last argument, and resolves to nothing after a failure. */
  request(
    onSuccess?: ((data: Data | null) => void) | null,
    onError?: (() => void) | null,
    ...args: unknown[]
  ): Promise<Data | null | undefined>;
  /** Shows `value` without asking the platform. */
  optimisticDataUpdate(value: Data): void;
}

interface Options {
  extraArgument?: unknown;
  parseJson: boolean;
  enforceTimeout: boolean;
  timeoutMs: number;
}

/** Runs a service function for a screen and keeps what the screen shows of it. */
export function useApiRequest<Args extends unknown[], Data>(
  apiFn: ApiFunction<Args, Data>,
  extraArgument?: unknown,
  parseJson?: unknown,
  enforceTimeout = false,
  timeoutMs = 29000,
): ApiRequestState<Args, Data> {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [{ state, use }] = useState(() => createRequestState<Args, Data>(redraw));
  use(apiFn, { extraArgument, parseJson: !!parseJson, enforceTimeout, timeoutMs });
  return state;
}

function createRequestState<Args extends unknown[], Data>(redraw: () => void) {
  let runningCalls = 0;
  let call: ApiFunction<Args, Data>;
  let options: Options;

  function change(values: Partial<ApiRequestState<Args, Data>>) {
    Object.assign(state, values);
    redraw();
  }

  /** Runs a call and updates the state before and after it. `settle` handles the result. */
  async function track<Result>(run: () => Promise<Result>, settle: (result: Result) => void) {
    runningCalls++;
    change({ wasInvoked: true, loading: true });
    try {
      const result = await run();
      settle(result);
      return result;
    } finally {
      runningCalls--;
      change({ lastUpdate: Date.now(), loading: runningCalls > 0 });
    }
  }

  function succeed(response: ApiResponse<Data>, data: Data) {
    change({ error: false, errorMessage: null, data, response });
  }

  function fail(response: ApiResponse<Data> | null | undefined, data: Data | never[]) {
    const errorMessage = response?.originalError?.message ?? null;
    change({ error: true, errorMessage, data, response: response ?? null });
  }

  const apiRequestWithResponse = (...args: Args) =>
    track(
      () => call(...args),
      (response) => {
        if (response && hasData(response) && !response.problem) {
          return succeed(response, options.parseJson ? parsed(response.data) : response.data);
        }
        fail(response, response && hasData(response) ? response.data : []);
        if (options.enforceTimeout && (response?.duration ?? 0) > options.timeoutMs) {
          throw new Error("The request timed out");
        }
      },
    );

  async function request(
    onSuccess?: ((data: Data | null) => void) | null,
    onError?: (() => void) | null,
    ...args: unknown[]
  ) {
    let result: Data | null | undefined;
    const callWithExtra = call as ApiFunction<unknown[], Data>;
    await track(
      () => callWithExtra(...args, options.extraArgument),
      (response) => {
        if (!response?.ok || isGatewayError(response.data)) {
          fail(response, []);
          return onError?.();
        }
        result = response.data;
        succeed(response, response.data as Data);
        onSuccess?.(response.data);
      },
    );
    return result;
  }

  const state: ApiRequestState<Args, Data> = {
    data: [],
    response: null,
    error: null,
    errorMessage: null,
    loading: false,
    lastUpdate: Date.now(),
    wasInvoked: false,
    apiRequest: async (...args) => (await apiRequestWithResponse(...args))?.data,
    apiRequestWithResponse,
    request,
    optimisticDataUpdate: (data) => change({ data }),
  };

  return {
    state,
    /** Takes over the newest function and options, which a screen may create anew at every rendering. */
    use(newestCall: ApiFunction<Args, Data>, newestOptions: Options) {
      call = newestCall;
      options = newestOptions;
    },
  };
}

/** Whether the reply has data. An empty list or record counts. */
function hasData<Data>(response: ApiResponse<Data>): response is ApiResponse<Data> & { data: Data } {
  return response.data !== null && response.data !== undefined && response.data !== "";
}

function parsed<Data>(data: Data): Data {
  if (typeof data !== "string") return data;
  try {
    return JSON.parse(data);
  } catch {
    return data;
  }
}

/** The gateway sends its error page with the status of a success. */
function isGatewayError(data: unknown) {
  return typeof data === "string" && data.includes("<html>\r\n<head><title>502 Bad Gateway");
}
