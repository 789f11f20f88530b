import { observableValue } from "@kit/foundation/ObservableValue";
import { createDrafts, Draft } from "@page/controls/chat/Draft";
import type { ShownMessage } from "@page/controls/chat/ShownMessage";
import type { RecordingOwner } from "@page/controls/speech/useRecordingTranscript";
import { type Attachments, keysIn, noAttachments, withoutKeys } from "./sending/attachments";

/** The ids under which a message and its answer are stored. */
export interface MessageIds {
  question: string;
  answer: string;
}

/** A message that the platform doesn't have yet, or only in part. */
export interface SendingAttempt {
  ids: MessageIds;
  /** While it is under way. After a refusal its text is back with the author, and the next message takes its place. */
  message?: ShownMessage;
}

/** Files on their way into the storage. */
export interface Upload {
  files: readonly File[];
  /** A video goes by itself. */
  isVideo?: boolean;
  hasFailed?: boolean;
}

/** All that a person has prepared in one chat. It is there again when they come back from another one. */
export class ChatDraft extends Draft {
  /** What goes with every message until the user removes it or leaves the chat. */
  readonly attachments = observableValue(noAttachments);
  readonly uploads = observableValue<Upload[]>([]);
  /** Recordings that are not written down yet, the oldest first. */
  recordings: Blob[] = [];
  /** What was said for the chat's canvas. */
  readonly canvasDictation: RecordingOwner = { recordings: [] };
  readonly attempts = observableValue<SendingAttempt[]>([]);
  /** An answer was asked for in vain, and the platform is still being told. */
  stopGivingUp?: () => void;

  private readonly carriedKeys = new Set<string>();

  takeIds(): MessageIds {
    const refused = this.attempts().find(({ message }) => !message);
    return refused?.ids ?? { question: crypto.randomUUID(), answer: crypto.randomUUID() };
  }

  beginSending(ids: MessageIds, message: ShownMessage) {
    this.attempts([...this.otherAttempts(ids), { ids, message }]);
  }

  endSending({ ids, attachments }: { ids: MessageIds; attachments: Attachments }, isSent: boolean) {
    this.attempts(isSent ? this.otherAttempts(ids) : [...this.otherAttempts(ids), { ids }]);
    if (isSent) for (const key of keysIn(attachments)) this.carriedKeys.add(key);
  }

  private otherAttempts(ids: MessageIds) {
    return this.attempts().filter((attempt) => attempt.ids !== ids);
  }

  forgetCarriedFiles() {
    this.attachments(withoutKeys(this.attachments(), this.carriedKeys));
    this.carriedKeys.clear();
  }

  override keep() {
    const attempts = this.attempts();
    return {
      text: [...attempts.map(({ message }) => message?.text), this.read()].filter(Boolean).join("\n"),
      ids: attempts[0]?.ids,
    };
  }

  override restore(kept: ReturnType<ChatDraft["keep"]>) {
    super.restore(kept);
    if (kept.ids) this.attempts([{ ids: kept.ids }]);
  }
}

export const chatDraftOf = createDrafts(() => new ChatDraft());
