/** A text that a person has prepared and the platform has not accepted yet. It outlives its field. */
export class Draft {
  private text = "";
  /** While a composer shows the text, it lives there alone: typing draws nothing anew. */
  private field?: HTMLTextAreaElement;
  private isComposing = false;
  private returned: string[] = [];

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

  /** What shall survive a reload. */
  keep() {
    return { text: this.read() };
  }

  restore({ text }: ReturnType<Draft["keep"]>) {
    this.text = text;
  }
}

/**
 * Makes the function that finds the draft for a place: the same one each time, and with its text also after a reload.
 * Nobody sees another person's.
 */
export function createDrafts<Kind extends Draft>(create: () => Kind) {
  const drafts = new Map<string, Kind>();
  addEventListener("pagehide", () => {
    for (const [key, draft] of drafts) {
      const kept = draft.keep();
      if (kept.text) sessionStorage.setItem(key, JSON.stringify(kept));
    }
  });

  return function draftOf(userId?: string | null, place?: string): Kind {
    const key = `draft ${userId} ${place}`;
    const held = drafts.get(key);
    if (held) return held;
    const draft = create();
    const kept = sessionStorage.getItem(key);
    if (kept) draft.restore(JSON.parse(kept));
    sessionStorage.removeItem(key);
    drafts.set(key, draft);
    return draft;
  };
}

export const draftOf = createDrafts(() => new Draft());
