import { AppText } from "@kit/text/AppText";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { steadyRegion } from "@page/controls/steadyRegion";
import { S3downloadUrlRequest } from "@page/controls/storedFiles";
import { useAppStateManager } from "@page/state/useAppStateManager";
import css from "../workArea.module.css";

/** Shown in place of a text until its first words arrive. */
export const awaitedText = "**...**";

interface OutputTextProps {
  text: string;
  /** An agent is still writing. */
  isGrowing: boolean;
  /** The agent has stopped before the text was complete. */
  hasBrokenOff: boolean;
  /** Shown until the first words arrive. */
  loadingCaption: string;
  /** Markdown that is shown while there is no text. */
  placeholder: string;
  /** With this, the user can rate the text. */
  onFeedback?: (feedback: "positive" | "negative") => void;
}

/** Shows a text while an agent writes it. */
export const OutputText = steadyRegion(function OutputText(props: OutputTextProps) {
  const { text, isGrowing, hasBrokenOff, loadingCaption, placeholder, onFeedback } = props;
  const toast = useToast();
  const { activeWorkspaceID } = useAppStateManager().state;
  return (
    <section className={css.output} aria-label="Output" aria-busy={isGrowing}>
      {hasBrokenOff && (
        <AppText fontWeight="bold" color="var(--orange)" wrapperStyle={{ marginBottom: 10 }} role="alert">
          The agent has stopped half-way: this text is not complete. Try again.
        </AppText>
      )}
      {isGrowing && text === awaitedText ? (
        <LoadingOverlay caption={loadingCaption} />
      ) : (
        <AppText
          renderMarkdown
          // After a failure no text will come, even if the run hasn't ended yet.
          isStillWritten={isGrowing && text !== ""}
          markdownStyles={{ maxWidth: 760, fontSize: "var(--base_font_size)" }}
          showCopyButton={text !== ""}
          onCopy={() => toast.show("Copied to clipboard", { type: "success" })}
          showFeedbackButtons={Boolean(onFeedback)}
          onPositiveFeedbackPress={() => onFeedback?.("positive")}
          onNegativeFeedbackPress={() => onFeedback?.("negative")}
          S3downloadUrlRequest={S3downloadUrlRequest}
          workspaceid={activeWorkspaceID}
        >
          {text || (isGrowing ? "" : placeholder)}
        </AppText>
      )}
    </section>
  );
});
