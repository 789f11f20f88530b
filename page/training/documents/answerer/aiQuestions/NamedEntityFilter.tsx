import { AppMultipleSelectInput } from "@kit/fields/choice/AppMultipleSelectInput";
import type { EntityAI } from "@page/data/model/knowledge";
import { useAppHelpers } from "@page/state/useAppHelpers";

export interface NamedEntityFilterProps {
  selectedNERs: EntityAI[];
  setSelectedNERs: (entities: EntityAI[]) => void;
}

const optionOf = (entity: EntityAI) => ({
  ...entity,
  value: entity.id,
  description: undefined,
  backgroundColor: entity.backgroundColor ?? undefined,
});

/** Chooses the named entities that the questions ask for. */
export const NamedEntityFilter = ({ selectedNERs, setSelectedNERs }: NamedEntityFilterProps) => (
  <AppMultipleSelectInput
    label="Filter questions by NER"
    accessibilityLabel="NERfilter"
    placeholder="Filter questions by NER"
    options={useAppHelpers().getWorkspaceEntities("ner").map(optionOf)}
    selectedItems={selectedNERs.map(optionOf)}
    onSelectionChange={setSelectedNERs}
    wrapperContainerStyle={{ flex: "none", maxWidth: 800 }}
  />
);
