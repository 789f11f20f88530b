/** A text that a person has written and the platform has not accepted yet. It is kept when its field goes. */
export class Draft {
  private text = "";
  /** While a composer shows the text, only this field holds it, so that typing redraws nothing. */
  private field?: HTMLTextAreaElement;
  private isComposing = false;
  private returned: string[] = [];

  /** Puts the text into a composer's field. Returns the function that takes it out again. */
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

  /** Puts a text that was not sent back into the field, before what was written since. */
  takeBack(text: string) {
    this.returned.push(text);
    // While an input method is putting a word together, a change of the field would lose that word.
    if (!this.isComposing) this.putReturned();
  }

  private putReturned() {
    for (const text of this.returned.splice(0)) {
      const written = this.read();
      const [before, end] = written.trim() ? [`${text}\n`, 0] : [text, written.length];
      this.text = before + written.slice(end);
      this.field?.setRangeText(before, 0, end, end === written.length ? "end" : "preserve");
      this.field?.dispatchEvent(new Event("input", { bubbles: true }));
    }
  }

  read(): string {
    return this.field?.value ?? this.text;
  }

  /** The part of the draft that a reload keeps, if there is any. */
  keep(): { text: string } | undefined {
    const text = this.read();
    return text ? { text } : undefined;
  }

  /** Whether the draft has parts that `keep` leaves out, so that a reload would lose them. */
  holdsMore(): boolean {
    return false;
  }

  restore({ text }: { text: string }) {
    this.text = text;
  }
}

/** Stores a draft in this window for the time of a reload. Returns whether all of it could be stored. */
function keepDraft(key: string, draft: Draft): boolean {
  const kept = draft.keep();
  sessionStorage.removeItem(key);
  try {
    if (kept) sessionStorage.setItem(key, JSON.stringify(kept));
  } catch (error) {
    console.error("A draft can't be kept:", error);
    return false;
  }
  return !draft.holdsMore();
}

/**
 * Holds drafts, one for each person and place, such as a chat. They are there again after a reload. When a reload would
 * lose a part of them, the browser asks first.
 */
export function createDrafts<Kind extends Draft>(create: () => Kind) {
  const drafts = new Map<string, Kind>();
  const keyOf = (userId?: string | null, place?: string) => `draft ${userId} ${place}`;
  const keepAll = () => [...drafts].map(([key, draft]) => keepDraft(key, draft)).every(Boolean);
  addEventListener("beforeunload", (event) => keepAll() || event.preventDefault());
  addEventListener("pagehide", keepAll);

  return {
    /** The person's draft for this place. It is the same object at every call. */
    draftOf(...place: Parameters<typeof keyOf>): Kind {
      const key = keyOf(...place);
      const held = drafts.get(key);
      if (held) return held;
      const draft = create();
      const kept = sessionStorage.getItem(key);
      if (kept) draft.restore(JSON.parse(kept));
      sessionStorage.removeItem(key);
      drafts.set(key, draft);
      return draft;
    },
    /** Must be called when the user has deleted the place. */
    dropDraft: (...place: Parameters<typeof keyOf>) => void drafts.delete(keyOf(...place)),
  };
}

export const { draftOf } = createDrafts(() => new Draft());
