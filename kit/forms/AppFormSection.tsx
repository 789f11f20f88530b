import { AppExpander, type AppExpanderProps } from "@kit/layout/AppExpander";
import { useCallback, useRef, useState } from "react";
import { countProblems } from "./formPlaces";
import { useFormCell, useFormPart } from "./formState";

/** The labels of a section's fields, by name. They are needed because a closed section doesn't draw its fields. */
export type SectionFields = Readonly<Record<string, string>>;

export interface AppFormSectionProps extends AppExpanderProps {
  /** Must be the same object at each drawing. */
  fields: SectionFields;
}

/**
 * A section of a form. When it is closed, it shows how many of its fields must be corrected. It opens when the user is
 * led to one of them.
 */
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

/** After an attempt to send the form, the number of these fields that prevent it. */
export const useProblemCount = (fields: SectionFields) =>
  useFormPart((form) => (form.submitCount > 0 ? countProblems(form.errors, Object.keys(fields)) : 0));

/**
 * Returns a ref for a part of a form that may be hidden, such as a tab. `open` is called when the user is led to one of
 * its fields.
 */
function useSectionPlace(fields: SectionFields, open: () => void) {
  const cell = useFormCell();
  const latestOpen = useRef(open);
  latestOpen.current = open;
  return useCallback(
    (element: HTMLElement | null) =>
      element ? cell().places.addSection({ element, fields, open: () => latestOpen.current() }) : undefined,
    [cell, fields],
  );
}
