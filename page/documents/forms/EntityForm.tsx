import { AppColoursSelectionComponent } from "@kit/fields/choice/AppColoursSelectionComponent";
import { AppForm } from "@kit/forms/AppForm";
import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormPicker } from "@kit/forms/fields/AppFormPicker";
import { useFormField } from "@kit/forms/formState";
import { renewValues } from "@kit/forms/renewValues";
import { AppUtilities } from "@kit/foundation/AppUtilities";
import { inkOf } from "@kit/foundation/inkOf";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { DeleteButton } from "@page/controls/DeleteButton";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import type { SaveOutcome } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import { useIsShown } from "@page/controls/useIsShown";
import type { EntityAiType } from "@page/data/model/enumerations";
import type { EntityAI } from "@page/data/model/knowledge";
import { EntityAIService } from "@page/data/services/EntityAIService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { type EntityValues, entitySchemas, fieldsOf, valuesOf } from "./EntityValues";
import { useCreation } from "./useCreation";
import { useEntityDeletion } from "./useEntityDeletion";

export interface EntityFormProps {
  settingType: EntityAiType;
  isEdit?: boolean;
  /** The entity that is edited. */
  opt?: EntityAI | null;
  initialValues?: EntityValues;
  onEntityCreated?: (outcome: SaveOutcome) => void;
  onEntityDeleted?: () => void;
  /** The view to which the settings return after a save or a deletion. */
  setDisplayedView?: (view: string) => void;
  backTo?: string;
  sectionTitle?: string;
}

const service = { create: EntityAIService.createEntity, update: EntityAIService.updateEntity };

const typeLabels: Record<EntityAiType, string> = { intent: "Intent", ner: "NER", topic: "Topic" };

const topicHint =
  "The description is used by Planner agents to determine if the topic is relevant to accomplish any given goal. Please provide a clear and concise description for best results.";

/** Creates, changes and deletes a topic, a named entity or an intent. */
export function EntityForm({
  settingType,
  isEdit = false,
  opt,
  initialValues = { label: "" },
  onEntityCreated,
  onEntityDeleted,
  setDisplayedView,
  backTo,
  sectionTitle,
}: EntityFormProps) {
  const { state } = useAppStateManager();
  const { getActiveWorkspace, getWorkspaceBaseModel, getWorkspaceEntities } = useAppHelpers();
  const [openedValues] = useState(initialValues);
  const isShown = useIsShown();
  const goBack = () => backTo && isShown.current && setDisplayedView?.(backTo);
  const save = useRecordSave("aiEntitiesConfig", (outcome) => {
    if (outcome === "success") goBack();
    onEntityCreated?.(outcome);
  });
  const create = useCreation<EntityAI>(service);
  const deleteEntity = useEntityDeletion(() => {
    goBack();
    onEntityDeleted?.();
  });
  const hasParents = settingType === "intent" && getActiveWorkspace()?.type === "hierarchical";

  const store = (values: EntityValues) =>
    isEdit && opt
      ? EntityAIService.updateEntity(opt.id, (held) => fieldsOf(renewValues(openedValues, valuesOf(held), values)))
      : create({
          ...values,
          label: values.label ?? "",
          type: settingType,
          workspaceID: state.activeWorkspaceID ?? "",
        });

  return (
    <>
      {backTo && (
        <DefaultBackOptionComponent
          isClickable
          isBackIconDisplayed
          preventTranslation
          sectionTitle={`${typeLabels[settingType].toUpperCase()}: ${sectionTitle ?? ""}`}
          navigateBack={goBack}
        />
      )}
      <AppForm
        initialValues={initialValues}
        validationSchema={entitySchemas[settingType]}
        onSubmit={(values) => save(() => store(values))}
      >
        {isEdit && <RecordIdField id={opt?.id} />}
        <AppFormField name="label" label="Name" showTextInputLabel isMandatory placeholder="Name" />
        <AppFormField
          name="description"
          label="Description"
          showTextInputLabel
          multiline
          placeholder={settingType === "topic" ? topicHint : "Description"}
          textContainer={{ minHeight: 120 }}
        />
        <ColourField />
        {hasParents && (
          <AppFormPicker
            name="parentEntity"
            label="Set parent intent"
            showTextInputLabel
            placeholder="No parent set"
            title="Choose a parent intent"
            options={getWorkspaceEntities("intent").filter(({ id }) => id !== opt?.id)}
            optionKey="id"
          />
        )}
        {settingType !== "intent" && (
          <AppFormPicker
            name="emoji"
            label="Icon"
            showTextInputLabel
            placeholder="Icon"
            title="Choose an icon"
            pickerType="emoji"
            options={AppUtilities.availableEmojis}
            numberOfColumns={6}
            itemFontSize={32}
          />
        )}
        <AppFormFooter
          start={
            isEdit &&
            opt && (
              <DeleteButton
                isDisabled={settingType === "intent" && getWorkspaceBaseModel() !== "none"}
                onDelete={() => deleteEntity(opt)}
              />
            )
          }
        >
          <ThemedSubmitButton title={isEdit ? "Save" : "Create"} />
        </AppFormFooter>
      </AppForm>
    </>
  );
}

function ColourField() {
  const colour = useFormField("backgroundColor").value as string | undefined;
  return (
    <AppFormPicker
      name="backgroundColor"
      label="Color"
      showTextInputLabel
      isMandatory
      placeholder="Color"
      title="Choose a colour"
      options={AppUtilities.availableColours}
      optionLabel={null}
      numberOfColumns={6}
      PickerItemComponent={AppColoursSelectionComponent}
      textStyle={colour ? { color: inkOf(colour) } : undefined}
    />
  );
}
