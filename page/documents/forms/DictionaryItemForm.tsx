import { AppForm, type AppFormHandle } from "@kit/forms/AppForm";
import { renewValues } from "@kit/forms/renewValues";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { useTranslate } from "@kit/text/translation";
import { useToast } from "@kit/windows/toast/ToastProvider";
import type { SaveOutcome } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import { useIsShown } from "@page/controls/useIsShown";
import type { DictionaryItem } from "@page/data/model/knowledge";
import { DictionaryItemService } from "@page/data/services/DictionaryItemService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import { type Ref, useState } from "react";
import { DictionaryItemFields } from "./DictionaryItemFields";
import {
  type DictionaryValues,
  dictionarySchema,
  fieldsOf,
  type MappingProblem,
  mappingProblem,
  valuesOf,
  withEnglish,
} from "./DictionaryValues";
import { useCreation } from "./useCreation";

const service = {
  create: DictionaryItemService.createDictionaryItem,
  update: DictionaryItemService.updateDictionaryItem,
};

export interface DictionaryItemFormProps {
  /** Puts the form back to its start. */
  ref?: Ref<AppFormHandle>;
  initialMapValues: DictionaryValues;
  isEdit?: boolean;
  /** The mapping that is edited. */
  selectedId?: string;
  onMappingCreated?: (outcome: SaveOutcome | MappingProblem) => void;
  /** Called with false once the mapping is deleted. */
  setShowDictonaryModal?: (isOpen: boolean) => void;
  /** The view to which the settings return after a save or a deletion. */
  setDisplayedView?: (view: string) => void;
  backTo?: string;
  sectionTitle?: string;
}

/** Creates, changes and deletes a translation of the workspace's own. */
export function DictionaryItemForm({
  ref,
  initialMapValues,
  isEdit = false,
  selectedId,
  onMappingCreated,
  setShowDictonaryModal,
  setDisplayedView,
  backTo,
  sectionTitle,
}: DictionaryItemFormProps) {
  const { state } = useAppStateManager();
  const { remove } = useRecordList("aiDictionariesConfig");
  const toast = useToast();
  const translate = useTranslate();
  const [openedValues] = useState(() => withEnglish(initialMapValues));
  const isShown = useIsShown();
  const goBack = () => backTo && isShown.current && setDisplayedView?.(backTo);
  const save = useRecordSave("aiDictionariesConfig", (outcome) => {
    if (outcome === "success") goBack();
    onMappingCreated?.(outcome);
  });

  const create = useCreation<DictionaryItem>(service);

  function changesOf(held: DictionaryItem, values: DictionaryValues) {
    const renewed = renewValues(openedValues, withEnglish(valuesOf(held)), values);
    // The changes of two people may be valid alone but not together. Then this user's mapping is stored as a whole.
    return fieldsOf(mappingProblem(renewed) ? { ...values, description: renewed.description } : renewed);
  }

  const store = (values: DictionaryValues) =>
    isEdit && selectedId
      ? DictionaryItemService.updateDictionaryItem(selectedId, (held) => changesOf(held, values))
      : create({ ...fieldsOf(values), workspaceID: state.activeWorkspaceID ?? "" });

  function submit(values: DictionaryValues) {
    const problem = mappingProblem(values);
    return problem ? onMappingCreated?.(problem) : save(() => store(values));
  }

  async function deleteMapping() {
    if (!selectedId) return;
    try {
      await DictionaryItemService.deleteDictionaryItem(selectedId);
      remove(selectedId);
      goBack();
      toast.show(`Dictionary ${translate("deleted")}`, { type: "success" });
      setShowDictonaryModal?.(false);
    } catch (error) {
      console.error("dictionaryDeleteErrorCaption", error);
      toast.show(`${translate("dictionaryDeleteErrorCaption")}  Dictionary`, { type: "danger" });
    }
  }

  return (
    <>
      {backTo && (
        <DefaultBackOptionComponent
          isClickable
          isBackIconDisplayed
          preventTranslation
          sectionTitle={`Mapping : ${sectionTitle ?? ""}`}
          navigateBack={goBack}
        />
      )}
      <AppForm ref={ref} initialValues={openedValues} validationSchema={dictionarySchema} onSubmit={submit}>
        <DictionaryItemFields isEdit={isEdit} handleDeletion={deleteMapping} />
      </AppForm>
    </>
  );
}
