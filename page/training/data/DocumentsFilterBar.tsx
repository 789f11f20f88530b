import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { FilterContainer } from "@kit/layout/FilterContainer";
import { CategoryMultiSelect } from "@page/controls/CategoryMultiSelect";
import { useAppHelpers } from "@page/state/useAppHelpers";
import css from "./DocumentsFilterBar.module.css";
import type { FilterItem } from "./useDocumentsList";

export interface DocumentsFilterBarProps {
  documentIdString: string;
  handleChangeDocumentIdString: (text: string) => void;
  isValidationOnly: boolean;
  handleValidationOnly: (isValidationOnly: boolean) => void;
}

export interface EntityFilterProps extends DocumentsFilterBarProps {
  selectedItems: FilterItem[];
  onItemPress: (selectedItems: FilterItem[]) => void;
}

/** The filters that all kinds of training documents have. */
export const DocumentsFilterBar = (props: DocumentsFilterBarProps) => (
  <>
    <AppTextInput
      placeholder="Search by id"
      value={props.documentIdString}
      onChangeText={props.handleChangeDocumentIdString}
      wrapperInputStyle={{ flex: "0 1 300px" }}
    />
    <SettingsSwitch
      label="Show validation"
      isCompact
      isTicked={props.isValidationOnly}
      onChange={props.handleValidationOnly}
      wrapperStyle={{ marginInline: 5 }}
    />
  </>
);

function EntityFilter({
  type,
  placeholder,
  ...props
}: EntityFilterProps & { type: "topic" | "ner"; placeholder: string }) {
  const { getWorkspaceEntities } = useAppHelpers();
  const items = getWorkspaceEntities(type).map(({ id, label, backgroundColor }) => ({
    ...{ id, label, name: label, category: type },
    backgroundColor: backgroundColor ?? undefined,
  }));
  return (
    <FilterContainer>
      <div className={css.bar}>
        <DocumentsFilterBar {...props} />
        <CategoryMultiSelect
          items={items}
          selectedItems={items.filter(({ id }) => props.selectedItems.some((chosen) => chosen.id === id))}
          onItemPress={props.onItemPress}
          placeholder={placeholder}
        />
      </div>
    </FilterContainer>
  );
}

/** The filters for conversations and preferences. */
export const GnDocumentsFilterBar = (props: EntityFilterProps) => (
  <EntityFilter {...props} type="topic" placeholder="DocumentsGNFilterPlaceholder" />
);

export const NLPDocumentsFilter = (props: EntityFilterProps) => (
  <EntityFilter {...props} type="ner" placeholder="DocumentsNLPFilterPlaceholder" />
);

export const RcDocumentsFilterBar = (props: DocumentsFilterBarProps) => (
  <FilterContainer>
    <div className={css.bar}>
      <DocumentsFilterBar {...props} />
    </div>
  </FilterContainer>
);
