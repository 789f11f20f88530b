import { deletionTextsOf, RecordSection, Refusal } from "@page/controls/records/RecordSection";
import type { Hosting } from "@page/data/model/agents";
import { withoutDeleted } from "@page/data/records";
import { HostingService } from "@page/data/services/HostingService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { HostingForm } from "./HostingForm";
import { type HostingValues, newHosting } from "./HostingValues";
import { isProviderInUse } from "./isProviderInUse";

const headers = [
  { title: "ID", width: 0.00001 },
  { title: "Name", width: 0.25 },
  { title: "Description", width: 0.5, isSecondary: true, onPhone: "secondLine" },
  { title: "Type", width: 0.15, isSecondary: true },
  { title: "Actions", width: 0.1, isAction: true },
] as const;

async function loadHostings(workspaceID: string) {
  const { data } = await HostingService.getHostings(workspaceID);
  return withoutDeleted(data.HostingsByWorkspace?.items);
}

/** The model providers that the workspace has connected beside the platform's own models. */
export function HostingsSettingsList() {
  const { state } = useAppStateManager();

  async function deleteHosting(hosting: Hosting, origin: "table" | "form") {
    if (origin === "table" && isProviderInUse(hosting, state.agents)) {
      throw new Refusal("hostingDeletionErrorCaptionDueToConflict");
    }
    return HostingService.deleteHosting(hosting.id);
  }

  return (
    <RecordSection<"hostings", HostingValues>
      name="hostings"
      recordsName="providers"
      load={loadHostings}
      loadingCaption="Loading providers..."
      headers={headers}
      rowOf={({ id, name, description, type }) => ({
        id,
        name,
        description: description || "No description provided",
        type: type.toUpperCase(),
        actions: " ",
      })}
      emptyCaption="HostingsSubCaption"
      newValues={() => newHosting}
      valuesOf={(hosting) => ({ ...hosting })}
      renderEditor={(editor) => <HostingForm {...editor} />}
      editorTitles={{ edit: "hostingEditTitle", create: "hostingCreationTitle" }}
      savedCaption="hostingCreationSuccessCaption"
      saveFailedCaption="hostingCreationFailedCaption"
      isReadAgainAfterSave
      deletionTexts={deletionTextsOf("hostings")}
      deleteRecord={deleteHosting}
      deletedCaption="hostingDeletionSuccessCaption"
      formDeletedCaption="Provider deleted"
      deletionFailedCaption="Provider could not be deleted"
    />
  );
}
