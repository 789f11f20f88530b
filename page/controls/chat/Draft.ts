/** The ids under which a message and its answer are stored. */
export interface MessageIds {
  question: string;
  answer: string;
}

/**
 * What a person has prepared in a chat and the platform has not accepted yet. It outlives the composer, but not the page.
 */
export class Draft {
  /** Recordings that are not written down yet, the oldest first. */
  recordings: Blob[] = [];
  /** An answer was asked for in vain, and the platform is still being told. */
  stopGivingUp?: () => void;

  private text = "";
  /** While a composer shows the text, it lives there alone: typing draws nothing anew. */
  private field?: HTMLTextAreaElement;
  private isComposing = false;
  private returned: string[] = [];
  private attempt?: { text: string; ids: MessageIds };

  /** Shows the text in a composer. Returns what ends that. */
  showIn(field: HTMLTextAreaElement): () => void {
    const begin = () => {
      this.isComposing = true;
    };
    const end = () => {
      this.isComposing = false;
      this.putReturned();
    };
    field.value = this.text;
    this.field = field;
    field.addEventListener("compositionstart", begin);
    field.addEventListener("compositionend", end);
    return () => {
      end();
      field.removeEventListener("compositionstart", begin);
      field.removeEventListener("compositionend", end);
      this.text = field.value;
      this.field = undefined;
    };
  }

  /** A text that was not sent comes back, before what was written since. */
  takeBack(text: string) {
    this.returned.push(text);
    // The word that an input method is putting together would be lost.
    if (!this.isComposing) this.putReturned();
  }

  private putReturned() {
    for (const text of this.returned.splice(0)) {
      const written = this.field?.value ?? this.text;
      const [before, end] = written.trim() ? [`${text}\n`, 0] : [text, written.length];
      this.text = before + written.slice(end);
      this.field?.setRangeText(before, 0, end, end === written.length ? "end" : "preserve");
      this.field?.dispatchEvent(new Event("input", { bubbles: true }));
    }
  }

  /**
   * A part of a refused message may have reached the platform all the same. The same text, or one that goes on from it,
   * is sent under the same ids and takes its place.
   */
  idsFor(text: string): MessageIds {
    if (!this.attempt || !text.startsWith(this.attempt.text)) {
      this.attempt = { text, ids: { question: crypto.randomUUID(), answer: crypto.randomUUID() } };
    }
    return this.attempt.ids;
  }

  /** The platform has the message: the same text once more is another one. */
  forgetAttempt() {
    this.attempt = undefined;
  }
}

const drafts = new Map<string, Draft>();

/** The same one each time. Nobody sees another person's. */
export function draftOf(userId?: string | null, chatId?: string): Draft {
  const place = `${userId} ${chatId}`;
  const draft = drafts.get(place) ?? new Draft();
  drafts.set(place, draft);
  return draft;
}
