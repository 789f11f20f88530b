import { AppText } from "@kit/text/AppText";
import { useLeaving } from "@page/controls/speech/useLeaving";
import { useRecordingTranscript } from "@page/controls/speech/useRecordingTranscript";
import { WaitingRecordings } from "@page/controls/speech/WaitingRecordings";
import { useEffect, useEffectEvent } from "react";
import type { ChatDraft } from "./ChatDraft";
import css from "./UnsentWords.module.css";

/** When the composer is removed during a recording, the recording is added to the draft a moment later. */
const lastRecordingMs = 1000;

/** Shows what the user had written and said in a chat that somebody has deleted meanwhile. */
export function UnsentWords({ draft }: { draft: ChatDraft }) {
  const { transcribeWaiting, ...waiting } = useRecordingTranscript({
    owner: draft,
    task: { chat_mode: true },
    onTranscript: (words) => draft.restore({ text: [draft.read(), words].filter(Boolean).join("\n") }),
    leaving: useLeaving(),
  });
  const writeDown = useEffectEvent(transcribeWaiting);
  useEffect(() => {
    const timer = setTimeout(() => writeDown(), lastRecordingMs);
    return () => clearTimeout(timer);
  }, []);

  const text = draft.read();
  return (
    <div className={css.words}>
      {text.trim() && (
        <>
          <AppText fontWeight="bold">You had written:</AppText>
          <p dir="auto">{text}</p>
        </>
      )}
      <WaitingRecordings transcribeWaiting={transcribeWaiting} {...waiting} />
    </div>
  );
}
