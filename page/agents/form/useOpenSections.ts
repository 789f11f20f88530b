import { useEffect, useState } from "react";
import type { AgentFormSection, DecidingFacts } from "./agentFormSections";
import type { SectionId } from "./agentLabels";

/** The id of the element that holds a section. */
export const elementIdOf = (id: SectionId) => `agent-${id}`;

/** Which sections are open, and which one the user is looking at. */
export function useOpenSections(facts: DecidingFacts) {
  /** The sections that the user has opened or closed. */
  const [chosen, setChosen] = useState<{ [Id in SectionId]?: boolean }>({});
  const [current, setCurrent] = useState<SectionId>("general");
  /** A new object for each jump, so that a second jump to the same section works. */
  const [target, setTarget] = useState<{ id: SectionId }>();

  // Runs when the section is open. The next Tab then leads into it.
  useEffect(() => {
    const section = target && document.getElementById(elementIdOf(target.id));
    section?.scrollIntoView?.({ block: "start" });
    section?.focus({ preventScroll: true });
  }, [target]);

  const setIsOpen = (id: SectionId, isOpen: boolean) => setChosen((known) => ({ ...known, [id]: isOpen }));
  return {
    isOpen: ({ id, isOpenOnLoad }: AgentFormSection) => chosen[id] ?? isOpenOnLoad?.(facts) ?? false,
    setIsOpen,
    current,
    setCurrent,
    jumpTo(id: SectionId) {
      setIsOpen(id, true);
      setCurrent(id);
      setTarget({ id });
    },
  };
}
