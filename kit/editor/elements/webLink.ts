import { isWebAddress, openWebPage } from "@kit/chat/media/openAddress";
import type { MouseEvent } from "react";

/**
 * The attributes of a link in a document. People write addresses of any kind, and the keyboard, the middle button and
 * printed pages follow them without asking: only those of the web are given to the browser.
 */
export function webLink(address: unknown) {
  const href = typeof address === "string" && isWebAddress(address) ? address : undefined;
  return {
    href,
    target: "_blank",
    rel: "noopener noreferrer",
    onClick(event: MouseEvent) {
      event.preventDefault();
      openWebPage(href);
    },
  };
}
