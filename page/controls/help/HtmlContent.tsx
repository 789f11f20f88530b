import { sanitizeHtml } from "@kit/text/sanitizeHtml";
import { useMemo } from "react";
import css from "./HtmlContent.module.css";

/** Shows a page of another service, without any markup that could run code or reach outside the page. */
export default function HtmlContent({ content = "" }: { content?: string }) {
  const html = useMemo(() => sanitizeHtml(content), [content]);
  // biome-ignore lint/security/noDangerouslySetInnerHtml: the markup is sanitised
  return <div className={css.content} dangerouslySetInnerHTML={{ __html: html }} />;
}
