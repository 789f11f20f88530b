import { sanitizeHtml } from "@kit/text/sanitizeHtml";
import { useMemo } from "react";
import css from "./HtmlContent.module.css";

/** Draws a page of a foreign service, without what could act or reach outside it. */
export default function HtmlContent({ content = "" }: { content?: string }) {
  const html = useMemo(() => sanitizeHtml(content), [content]);
  // biome-ignore lint/security/noDangerouslySetInnerHtml: the markup is sanitised
  return <div className={css.content} dangerouslySetInnerHTML={{ __html: html }} />;
}
