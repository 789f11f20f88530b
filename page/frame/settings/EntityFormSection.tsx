import { Assets } from "@kit/foundation/Assets";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useSections } from "@page/controls/sections/SectionsContext";
import type { EntityAiType } from "@page/data/model/enumerations";
import { EntityForm } from "@page/documents/forms/EntityForm";

const names: Record<string, string> = { INTENT: "Intent", NER: "NER", TOPIC: "Topic" };

/** The form of a new or a stored entity, as the section's name says: "TOPIC_NEW", "INTENT_EDIT". */
export function EntityFormSection() {
  const { displayedView, setDisplayedView, displayedOpt } = useSections();
  const toast = useToast();
  const [kind, mode] = displayedView.split("_");
  const isEdit = mode === "EDIT";
  // An address gives the id, whose entity is there once the workspace has loaded.
  const entity = isEdit && typeof displayedOpt !== "string" ? displayedOpt : undefined;

  if (isEdit && !entity) {
    return (
      <>
        <DefaultBackOptionComponent
          isClickable
          isBackIconDisplayed
          sectionTitle="Back"
          navigateBack={() => setDisplayedView(kind)}
        />
        <AppPlaceholderView
          icon={Assets.icons.orbit}
          size={30}
          mainCaption="EmptyPlaceholder"
          wrapperStyle={{ height: 250 }}
        />
      </>
    );
  }
  return (
    <div style={{ maxWidth: 700 }}>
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
