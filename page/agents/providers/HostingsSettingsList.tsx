import { deletionTextsOf, RecordSection, Refusal } from "@page/controls/records/RecordSection";
import type { Hosting } from "@page/data/model/agents";
import { HostingService } from "@page/data/services/HostingService";
import { wholeList } from "@page/data/services/recordOperations";
import { HostingForm } from "./HostingForm";
import { type HostingValues, newHosting, valuesOf } from "./HostingValues";
import { isProviderInUse } from "./isProviderInUse";

const headers = [
  { title: "ID", width: 0.00001 },
  { title: "Name", width: 0.25 },
  { title: "Description", width: 0.5, isSecondary: true, onPhone: "secondLine" },
  { title: "Type", width: 0.15, isSecondary: true },
  { title: "Actions", width: 0.1, isAction: true },
] as const;

const loadHostings = wholeList(HostingService.getHostings);

/** The model providers that the workspace has connected beside the platform's own models. */
export function HostingsSettingsList() {
  async function deleteHosting(hosting: Hosting, origin: "table" | "form") {
    if (origin === "table" && (await isProviderInUse(hosting))) {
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
      valuesOf={valuesOf}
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
