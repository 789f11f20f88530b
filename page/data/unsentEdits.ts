const prefix = "unsentEdits ";

/**
 * Edits of a shared document that were not sent when the window was left. They stay on this machine until the same person
 * opens the document again.
 */
export const unsentEdits = {
  keep(key: string, update: Uint8Array) {
    try {
      localStorage.setItem(prefix + key, btoa(Array.from(update, (byte) => String.fromCharCode(byte)).join("")));
    } catch (error) {
      console.error("Edits that were not sent cannot be kept:", error);
    }
  },

  read(key: string): Uint8Array | undefined {
    const held = localStorage.getItem(prefix + key);
    return held === null ? undefined : Uint8Array.from(atob(held), (character) => character.charCodeAt(0));
  },

  forget: (key: string) => localStorage.removeItem(prefix + key),

  forgetAll() {
    for (const key of Object.keys(localStorage)) if (key.startsWith(prefix)) localStorage.removeItem(key);
  },
};
