/*
 * Puts a spinner beside `TypingText`, which receives the waiting text and the delays from the
 * view. When the view asks for processing metadata, a label for the stage "memory_updated"
 * follows. The row keeps no state itself; message and view decide what it shows.
 */
import { AppActivityIndicator } from "@kit/foundation/AppActivityIndicator";
import { AppFadeView } from "@kit/foundation/AppFadeView";
import { AppText } from "@kit/text/AppText";
import { processingStatusLabel } from "./answerDetails";
import css from "./LoadingRow.module.css";
import type { MessageProps } from "./MessageBubble";
import { TypingText } from "./TypingText";

/** Stands in the place of an answer that has not begun. */
export function LoadingRow({ message, view }: MessageProps) {
  // Other stages add no label here, and a message without metadata simply has no stage.
  const stage = message.metadata?.agent_processing_status;
  // `textColor` is the name of a CSS variable without its dashes, not a colour: "font_color"
  // becomes `var(--font_color)`.
  const color = `var(--${view.textColor ?? "font_color"})`;
  return (
    <AppFadeView duration={500} className={css.row}>
      <AppActivityIndicator visible size={20} endColor="var(--agent_color)" containerStyle={{ flex: "none" }} />
      <div className={css.text}>
        <TypingText
          textToDisplay={view.textToDisplayWhileLoading}
          delayInMilliseconds={view.delayInMilliseconds}
          noDelay={view.noDelay}
          marginLeft={view.isWebsite ? 10 : 0}
          marginTopOffset={0}
          markdownStyles={{ color }}
        />
      </div>
      {view.showProcessingMetadata && stage === "memory_updated" && (
        <AppText className={css.memory}>{processingStatusLabel(stage)}</AppText>
      )}
    </AppFadeView>
  );
}
