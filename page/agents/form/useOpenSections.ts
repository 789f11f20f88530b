import { useEffect, useState } from "react";
import type { AgentFormSection, DecidingFacts } from "./agentFormSections";
import type { SectionId } from "./agentLabels";

/** Of the element that holds a section. */
export const elementIdOf = (id: SectionId) => `agent-${id}`;

/** Which sections are open, and where in the form somebody is. */
export function useOpenSections(facts: DecidingFacts) {
  /** As somebody has left them. */
  const [chosen, setChosen] = useState<{ [Id in SectionId]?: boolean }>({});
  const [current, setCurrent] = useState<SectionId>("general");
  /** A new object for each jump, also to the same section. */
  const [target, setTarget] = useState<{ id: SectionId }>();

  // Once the section stands there open. The next Tab leads into it.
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
