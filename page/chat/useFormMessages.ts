import { useEffect } from "react";

const lapseCheckMs = 500;

/**
 * Shows what the user has sent off in a form that an answer embeds. The page in such a frame may post as often as it
 * likes: it gets one dialog while the user is at work in it, and the next only once a later press has called for it.
 */
export function useFormMessages() {
  useEffect(() => {
    let untilLapse: ReturnType<typeof setInterval> | undefined;

    function show({ source, data }: MessageEvent) {
      if (data?.vq_event_type !== "form_submit" || !data.data || untilLapse) return;
      // Any site that has opened this window could send one.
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
