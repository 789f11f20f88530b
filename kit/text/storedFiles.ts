export interface StoredFileRequest {
  /** The full storage key. */
  filename: string;
  context: "pdf";
  workspaceid?: string;
  logId?: null;
  type?: string;
}

type Answer = { url?: string } | string | null | undefined;

/** Resolves a stored file's key to a signed download address. */
export type S3downloadUrlRequest = (request: StoredFileRequest) => Answer | Promise<Answer>;

const underWay = new WeakMap<S3downloadUrlRequest, Map<string, Promise<string | undefined>>>();

/** The signed address of a stored file, or none when the platform has no such file. Views that ask at the same time share one request. */
export function signedAddress(ask: S3downloadUrlRequest, request: StoredFileRequest): Promise<string | undefined> {
  const requests = underWay.get(ask) ?? new Map<string, Promise<string | undefined>>();
  underWay.set(ask, requests);
  const key = JSON.stringify(request);
  const running = requests.get(key) ?? readAddress(ask, request).finally(() => requests.delete(key));
  requests.set(key, running);
  return running;
}

async function readAddress(ask: S3downloadUrlRequest, request: StoredFileRequest) {
  const answer = await ask(request);
  return (typeof answer === "object" && answer?.url) || undefined;
}
