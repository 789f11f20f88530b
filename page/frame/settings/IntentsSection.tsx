import { useAppHelpers } from "@page/state/useAppHelpers";
import { EntitiesOptionsList } from "./EntitiesOptionsList";

/** The intents that agents recognise. A base model brings its own, and none can be added to these. */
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
