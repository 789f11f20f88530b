import { createContext, type ReactNode, useContext, useMemo, useState } from "react";

export interface UploadProgress {
  /** The name under which the picture is stored. */
  fileName: string;
  /** From 0 to 100. */
  percentage: number;
}

interface UploadState {
  /** The picture that is being sent from the toolbar; null when there is none. */
  upload: UploadProgress | null;
  setUpload: (upload: UploadProgress | null) => void;
}

/** A context of its own, so that the progress only redraws the picture and its button, not the document. */
const UploadContext = createContext<UploadState>({ upload: null, setUpload: () => {} });

export const useUploadState = () => useContext(UploadContext);

export function UploadStateProvider({ children }: { children: ReactNode }) {
  const [upload, setUpload] = useState<UploadProgress | null>(null);
  const state = useMemo(() => ({ upload, setUpload }), [upload]);
  return <UploadContext value={state}>{children}</UploadContext>;
}
