import { AppText, type AppTextProps } from "@kit/text/AppText";
import { useEffect, useState } from "react";

export interface TypingTextProps extends Omit<AppTextProps, "children"> {
  textToDisplay?: string;
  /** The time for the whole text. */
  delayInMilliseconds?: number;
  noDelay?: boolean;
  marginLeft?: number;
  marginTopOffset?: number;
}

/** Types out a Markdown text, and ignores later changes of it. */
export function TypingText({
  textToDisplay = "**...**",
  delayInMilliseconds = 10,
  noDelay = false,
  marginLeft,
  marginTopOffset = -10,
  markdownStyles,
  ...rest
}: TypingTextProps) {
  const [text] = useState(textToDisplay);
  const [length, setLength] = useState(noDelay ? text.length : 0);

  useEffect(() => {
    if (noDelay) return;
    const steps = Array.from(text, (_, step) =>
      setTimeout(() => setLength(step + 1), ((step + 1) * delayInMilliseconds) / text.length),
    );
    return () => steps.forEach(clearTimeout);
  }, [text, delayInMilliseconds, noDelay]);

  return (
    <AppText
      renderMarkdown
      showCopyButton={false}
      markdownStyles={{ marginLeft, marginTop: marginTopOffset, ...markdownStyles }}
      {...rest}
    >
      {text.slice(0, length)}
    </AppText>
  );
}
