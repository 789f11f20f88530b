import { AppForm, type AppFormHandle } from "@kit/forms/AppForm";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { useTranslate } from "@kit/text/translation";
import { useToast } from "@kit/windows/toast/ToastProvider";
import type { SaveOutcome } from "@page/controls/records/RecordSection";
import type { DictionaryItem } from "@page/data/model/knowledge";
import { DictionaryItemService } from "@page/data/services/DictionaryItemService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import type { Ref } from "react";
import { DictionaryItemFields } from "./DictionaryItemFields";
import {
  type DictionaryValues,
  dictionarySchema,
  fieldsOf,
  type MappingProblem,
  mappingProblem,
  withEnglish,
} from "./DictionaryValues";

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
  /** Where the settings go back to after a save or a deletion. */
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
  const { put, remove } = useRecordList("aiDictionariesConfig");
  const toast = useToast();
  const translate = useTranslate();
  const goBack = () => backTo && setDisplayedView?.(backTo);

  const save = (values: DictionaryValues) =>
    isEdit && selectedId
      ? DictionaryItemService.updateDictionaryItem(selectedId, fieldsOf(values))
      : DictionaryItemService.createDictionaryItem({
          ...fieldsOf(values),
          workspaceID: state.activeWorkspaceID ?? "",
        } as DictionaryItem);

  async function submit(values: DictionaryValues) {
    const problem = mappingProblem(values);
    if (problem) return void onMappingCreated?.(problem);
    try {
      put(await save(values));
      goBack();
      onMappingCreated?.("success");
    } catch (error) {
      console.error("Error saving the dictionary item:", error);
      onMappingCreated?.("error");
    }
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
      <AppForm
        ref={ref}
        initialValues={withEnglish(initialMapValues)}
        validationSchema={dictionarySchema}
        onSubmit={submit}
      >
        <DictionaryItemFields isEdit={isEdit} handleDeletion={deleteMapping} />
      </AppForm>
    </>
  );
}
