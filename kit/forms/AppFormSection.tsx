import { AppExpander, type AppExpanderProps } from "@kit/layout/AppExpander";
import { useCallback, useRef, useState } from "react";
import { countProblems } from "./formPlaces";
import { useFormCell, useFormPart } from "./formState";

/** The labels of a section's fields, by name: a closed section draws none of them and must still name them. */
export type SectionFields = Readonly<Record<string, string>>;

export interface AppFormSectionProps extends AppExpanderProps {
  /** Made once, outside the view. */
  fields: SectionFields;
}

/** A section of a form. Closed, it says how many of its fields are to correct, and it opens for whoever is led to one. */
export function AppFormSection({
  fields,
  detail,
  isExpandedOnLoad = false,
  isExpanded,
  onExpandedChange,
  ...expanderProps
}: AppFormSectionProps) {
  const [isOpen, setIsOpen] = useState(isExpandedOnLoad);
  const problemCount = useProblemCount(fields);
  function change(isNowOpen: boolean) {
    setIsOpen(isNowOpen);
    onExpandedChange?.(isNowOpen);
  }
  return (
    <div ref={useSectionPlace(fields, () => change(true))}>
      <AppExpander
        {...expanderProps}
        isExpanded={isExpanded ?? isOpen}
        onExpandedChange={change}
        detail={problemCount > 0 ? `${problemCount} to correct` : detail}
        isDetailFault={problemCount > 0}
      />
    </div>
  );
}

/** How many of these fields keep the form from being sent, once somebody has tried to. */
export const useProblemCount = (fields: SectionFields) =>
  useFormPart((form) => (form.submitCount > 0 ? countProblems(form.errors, Object.keys(fields)) : 0));

/** For the element of any part of a form that may be hidden, such as a tab. */
export function useSectionPlace(fields: SectionFields, open: () => void) {
  const cell = useFormCell();
  const latestOpen = useRef(open);
  latestOpen.current = open;
  return useCallback(
    (element: HTMLElement | null) =>
      element ? cell().places.addSection({ element, fields, open: () => latestOpen.current() }) : undefined,
    [cell, fields],
  );
}
