import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useSections } from "@page/controls/sections/SectionsContext";
import type { EntityAiType } from "@page/data/model/enumerations";
import type { EntityAI } from "@page/data/model/knowledge";
import { EntityForm } from "@page/documents/forms/EntityForm";
import { useState } from "react";
import { NoEntities } from "./NoEntities";

const names: Record<string, string> = { INTENT: "Intent", NER: "NER", TOPIC: "Topic" };

/** The form of a new or an existing entity. The name of the section says which: "TOPIC_NEW" or "INTENT_EDIT". */
export function EntityFormSection() {
  const { displayedView, setDisplayedView, displayedOpt } = useSections();
  const toast = useToast();
  const [kind, mode] = displayedView.split("_");
  const isEdit = mode === "EDIT";
  const [opened, setOpened] = useState<EntityAI>();
  // From an address comes only the entity's id. The entity itself is missing until the workspace is loaded, and after
  // somebody has deleted it.
  const found = typeof displayedOpt === "string" ? undefined : displayedOpt;
  if (found && found !== opened) setOpened(found);
  // When somebody deletes the entity, the form stays with everything that was typed.
  const entity = isEdit ? (found ?? (opened?.id === displayedOpt ? opened : undefined)) : undefined;

  if (isEdit && !entity) {
    return (
      <>
        <DefaultBackOptionComponent
          isClickable
          isBackIconDisplayed
          sectionTitle={names[kind]}
          navigateBack={() => setDisplayedView(kind)}
        />
        <NoEntities />
      </>
    );
  }
  return (
    <div style={{ maxWidth: 700, padding: "0 var(--space_s)" }}>
      <EntityForm
        key={`${displayedView} ${entity?.id}`}
        settingType={kind.toLowerCase() as EntityAiType}
        isEdit={isEdit}
        opt={entity}
        initialValues={entity ? { ...entity } : undefined}
        sectionTitle={entity?.label ?? (kind === "TOPIC" ? "New TOPIC" : "New")}
        backTo={kind}
        setDisplayedView={setDisplayedView}
        onEntityCreated={(outcome) => {
          if (outcome === "success") return;
          toast.show(`${names[kind]} ${isEdit ? "update" : "creation"} failed`, { type: "danger" });
        }}
      />
    </div>
  );
}
