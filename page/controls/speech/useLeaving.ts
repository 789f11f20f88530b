import { useEffect, useState } from "react";

/** A signal that is aborted when the user leaves the screen. */
export function useLeaving(): AbortSignal {
  const [leaving] = useState(() => new AbortController());
  useEffect(() => () => leaving.abort(), [leaving]);
  return leaving.signal;
}
