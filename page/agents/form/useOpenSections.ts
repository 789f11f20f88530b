import { useEffect, useState } from "react";
import type { AgentFormSection, DecidingFacts } from "./agentFormSections";
import type { SectionId } from "./agentLabels";

/** Which sections are open, and where in the form somebody is. */
export function useOpenSections(facts: DecidingFacts) {
  /** As somebody has left them. */
  const [chosen, setChosen] = useState<{ [Id in SectionId]?: boolean }>({});
  const [current, setCurrent] = useState<SectionId>("general");
  /** A new object for each jump, also to the same section. */
  const [target, setTarget] = useState<{ id: SectionId }>();

  // Once the section stands there open.
  useEffect(() => {
    if (target) document.getElementById(target.id)?.scrollIntoView?.({ block: "start" });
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
