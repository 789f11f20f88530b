import { useEffect } from "react";

const lapseCheckMs = 500;

/**
 * Shows what the user has submitted in a form that is embedded in an answer. The embedded page may send any number of
 * messages, so it gets only one dialog for each time that the user presses something in it.
 */
export function useFormMessages() {
  useEffect(() => {
    let untilLapse: ReturnType<typeof setInterval> | undefined;

    function show({ source, data }: MessageEvent) {
      if (data?.vq_event_type !== "form_submit" || !data.data || untilLapse) return;
      // Only messages of a frame in this page count: any site that has opened this window could send one.
      const frame = [...document.querySelectorAll("iframe")].find(({ contentWindow }) => contentWindow === source);
      if (!frame || document.activeElement !== frame || !navigator.userActivation.isActive) return;
      untilLapse = setInterval(() => {
        if (navigator.userActivation.isActive) return;
        clearInterval(untilLapse);
        untilLapse = undefined;
      }, lapseCheckMs);
      window.alert(JSON.stringify(data));
    }
    window.addEventListener("message", show);
    return () => {
      clearInterval(untilLapse);
      window.removeEventListener("message", show);
    };
  }, []);
}
