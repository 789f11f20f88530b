import { useAppHelpers } from "@page/state/useAppHelpers";
import { EntitiesOptionsList } from "./EntitiesOptionsList";

/** What people mean to do, as agents recognise it. A base model brings intents of its own, which can't be added to. */
export function IntentsSection() {
  const { getWorkspaceEntities, getWorkspaceBaseModel } = useAppHelpers();
  return (
    <EntitiesOptionsList
      entities={getWorkspaceEntities("intent")}
      buttonTitle="Create intent"
      isCreateEnabled={getWorkspaceBaseModel() === "none"}
      createEntitityUID="INTENT_NEW"
      editEntityUID="INTENT_EDIT"
    />
  );
}
