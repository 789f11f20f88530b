import { renewValues } from "@kit/forms/renewValues";
import { useAppStateManager } from "@page/state/useAppStateManager";
import type { ListedRecord, RecordListName } from "@page/state/useRecordList";
import type { RecordEditor } from "./RecordSection";
import { useRecordSave } from "./useRecordSave";

/**
 * Makes the values to store from the record as the platform holds it now: the fields that the person has changed, and
 * all others as colleagues have left them. `references` names a field that lists other records. Its value is taken from
 * the form and `withHiddenIds` completes it: read from the record, it would lack records that the page can't find, as
 * if the person had removed them.
 */
type Renew<Item, Values> = (held: Item, references?: keyof Values) => Values;

/**
 * The properties with which the `AppForm` in a section's window shows and saves its record. `store` changes the edited
 * record, or creates a new one in `place`, and resolves to the record for the section's list.
 */
export function useRecordForm<Name extends RecordListName, Values>(
  name: Name,
  { initialValues, valuesOf, newId, onSaved }: RecordEditor<ListedRecord<Name>, Values>,
  store: (
    values: Values,
    renew: Renew<ListedRecord<Name>, Values>,
    place: { id: string; workspaceID: string },
  ) => Promise<ListedRecord<Name>>,
) {
  const { state } = useAppStateManager();
  const save = useRecordSave(name, onSaved);
  return {
    initialValues,
    onSubmit(values: Values) {
      const renew: Renew<ListedRecord<Name>, Values> = (held, references) => ({
        ...renewValues(initialValues, valuesOf(held), values),
        ...(references && { [references]: values[references] }),
      });
      return save(() => store(values, renew, { id: newId, workspaceID: state.activeWorkspaceID ?? "" }));
    },
  };
}
