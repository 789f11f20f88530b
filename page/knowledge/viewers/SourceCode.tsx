import "@kit/text/markdown/markdownBody.css";
import { useObservable } from "@kit/foundation/ObservableValue";
import { highlighter } from "@kit/text/markdown/lazyParts";
import { useEffect, useMemo } from "react";
import css from "./ImportedFileViewer.module.css";

/** Longer files would hold the page up for seconds. */
const maxHighlighted = 300_000;

/** A source file in colours, once the highlighter is there. */
export function SourceCode({ text, language = "javascript" }: { text: string; language?: string }) {
  const library = useObservable(highlighter.state);
  useEffect(() => highlighter.load(), []);
  const markup = useMemo(() => {
    if (!library || library === "failed" || text.length > maxHighlighted) return undefined;
    return library.highlight(text, { language, ignoreIllegals: true }).value;
  }, [library, text, language]);

  if (markup === undefined) return <pre className={css.code}>{text}</pre>;
  // biome-ignore lint/security/noDangerouslySetInnerHtml: the highlighter has escaped the text
  return <pre className={css.code} dangerouslySetInnerHTML={{ __html: markup }} />;
}
