import { useEffect, useEffectEvent, useState } from "react";

const emailAddress = /^[\w.!#$%&'*+/=?^`{|}~-]+@[A-Za-z\d-]+(\.[A-Za-z\d-]+)*$/;

/** The reason why a text can't be added to a list of email addresses. */
export function emailProblem(text: string, addresses: readonly string[]): string | undefined {
  if (addresses.includes(text)) return "The email address already exists";
  return emailAddress.test(text) ? undefined : "Invalid email address";
}

/** The chips of a text field. They start with `tags`, which replace them whenever the number of tags changes. */
export function useTextChips(tags: readonly string[], onTagsChanged?: (tags: string[]) => void) {
  const [chips, setChips] = useState([...tags]);
  const [tagCount, setTagCount] = useState(tags.length);
  if (tagCount !== tags.length) {
    setTagCount(tags.length);
    const isSameList = chips.length === tags.length && chips.every((chip, index) => chip === tags[index]);
    if (!isSameList) setChips([...tags]);
  }

  const report = useEffectEvent((list: string[]) => void onTagsChanged?.(list));
  useEffect(() => report(chips), [chips]);

  return {
    chips,
    addChip: (chip: string) => setChips((list) => [...list, chip]),
    removeChip: (chip: string) => setChips((list) => list.filter((other) => other !== chip)),
  };
}
