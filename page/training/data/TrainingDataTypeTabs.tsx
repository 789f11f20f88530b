import { ScreenTabs, type ScreenTabsProps } from "@page/controls/ScreenTabs";
import type { DocumentType } from "@page/documents/DocumentEditor";
import type { ComponentType } from "react";
import {
  type EntityFilterProps,
  GnDocumentsFilterBar,
  NLPDocumentsFilter,
  RcDocumentsFilterBar,
} from "./DocumentsFilterBar";
import type { DocumentKind } from "./documentKinds";

const filterBars: Partial<Record<DocumentType, ComponentType<EntityFilterProps>>> = {
  conversationalTraining: GnDocumentsFilterBar,
  generativeTraining: GnDocumentsFilterBar,
  nlpTraining: NLPDocumentsFilter,
  readComprehensionTraining: RcDocumentsFilterBar,
};

/** A tab for each kind of training documents, with the filters for this kind. */
export function TrainingDataTypeTabs({ children, ...props }: ScreenTabsProps<DocumentKind> & EntityFilterProps) {
  const FilterBar = filterBars[props.selectedTab.key];
  return (
    <ScreenTabs {...props}>
      {FilterBar && <FilterBar {...props} />}
      {children}
    </ScreenTabs>
  );
}
