import { useEffect } from "react";

/** Shows what the user has sent off in a form that an answer embeds. */
export function useFormMessages() {
  useEffect(() => {
    const show = ({ source, data }: MessageEvent) => {
      // Any site that has opened this window could send one.
      const isEmbedded = [...document.querySelectorAll("iframe")].some((frame) => frame.contentWindow === source);
      if (isEmbedded && data?.vq_event_type === "form_submit" && data.data) window.alert(JSON.stringify(data));
    };
    window.addEventListener("message", show);
    return () => window.removeEventListener("message", show);
  }, []);
}
