/*
 * Shows the execution hooks of a workspace as a table with a form for creating and editing them.
 * RecordSection runs the whole course, and this component gives it the loading, the row texts, the
 * conversion to form values and the deletion. Authorisations are read along with the hooks and
 * kept in local state, because both the form values and the editor need them.
 */
import { deletionTextsOf, RecordSection, Refusal } from "@page/controls/records/RecordSection";
import type { Authorisation } from "@page/data/model/integrations";
import { AgentService } from "@page/data/services/AgentService";
import { AuthorisationService } from "@page/data/services/AuthorisationService";
import { CustomCodeExecutionEnvironmentService } from "@page/data/services/CustomCodeExecutionEnvironmentService";
import { wholeList } from "@page/data/services/recordOperations";
import type { StoredHook } from "@page/state/AppState";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { refuseWhileInUse } from "../refuseWhileInUse";
import { ExecutionHookEditor } from "./ExecutionHookEditor";
import { type HookValues, newHook, storedHook, valuesOf } from "./HookValues";

/**
 * rowOf below returns its values in the same order as these columns, so change the two together.
 * The other widths already add up to 1, which leaves next to nothing for the ID.
 */
const headers = [
  { title: "ID", width: 0.00001 },
  { title: "Name", width: 0.25 },
  { title: "Description", width: 0.5, isSecondary: true, onPhone: "secondLine" },
  { title: "Remote environment", width: 0.15, isSecondary: true, onPhone: "hidden" },
  { title: "Actions", width: 0.1, isAction: true },
] as const;

/**
 * Taken off the service and called on their own, so these functions must not depend on "this".
 */
const { getCustomCodeExecutionEnvironments, deleteCustomCodeExecutionEnvironment } =
  CustomCodeExecutionEnvironmentService;

const readHooks = wholeList(getCustomCodeExecutionEnvironments, storedHook);
const readAuthorisations = wholeList(AuthorisationService.getAuthorisations);

/** The hooks, which tell agents how to write and run code. */
export function ExecutionHooksList() {
  const { state } = useAppStateManager();
  const [read, setRead] = useState<{ of?: string; authorisations: Authorisation[] }>({ authorisations: [] });
  // After a change from workspace A to B, read.of is still A, so the list is empty until the
  // authorisations of B have arrived. Those of A are not offered in the meantime.
  const authorisations = read.of === state.activeWorkspaceID ? read.authorisations : [];

  /** Loads the hooks together with the authorisations, so that no hook is opened without its own. */
  async function loadHooks(workspaceID: string) {
    // Started before the hooks are awaited, so both requests run side by side. A failure is caught
    // here and logged, so the hooks still appear, though without fresh authorisations.
    const readingAuthorisations = readAuthorisations(workspaceID)
      .then((held) => state.activeWorkspaceID === workspaceID && setRead({ of: workspaceID, authorisations: held }))
      .catch((error) => console.error("Error loading authorisations:", error));
    const hooks = await readHooks(workspaceID);
    // This can't fail, as the catch above has dealt with the error. A failure of readHooks,
    // however, reaches the caller.
    await readingAuthorisations;
    return hooks;
  }

  // A deletion from the table first has to pass two checks, one for agents and one for functions,
  // and either can end it with the same caption before the service is called. One from the form
  // goes straight to the service.
  async function deleteHook({ id, workspaceID }: StoredHook, origin: "table" | "form") {
    if (origin === "table") {
      const refusal = "execEnvDeletionErrorCaptionDueToConflict";
      const agents = await AgentService.readAllAgents(workspaceID);
      // Agents hold a list of hook ids, and an agent without a list uses none. Functions name a
      // single hook in codeExecutionEnvironmentID, hence the separate check below.
      const isAgents = agents.some((agent) => agent.customCodeExecutionEnvironments?.includes(id));
      if (isAgents) throw new Refusal(refusal);
      await refuseWhileInUse({ workspaceID, field: "codeExecutionEnvironmentID", id, refusal });
    }
    return deleteCustomCodeExecutionEnvironment(id);
  }

  // The fallbacks in rowOf use ||, so an empty text is replaced just like null. valuesOf and the
  // editor get the same authorisations, so the chosen secrets and the offered ones come from one
  // list.
  return (
    <RecordSection<"execEnvs", HookValues>
      name="execEnvs"
      recordsName="execution hooks"
      load={loadHooks}
      loadingCaption="Loading enivronments..."
      headers={headers}
      rowOf={({ id, name, description, functionName }) => ({
        id,
        name: name || " ",
        description: description || "No description provided",
        functionName: functionName || "Default execution env",
        actions: " ",
      })}
      mainActionLabel="Edit"
      emptyCaption="execEnvsSubCaption"
      newValues={() => newHook}
      valuesOf={(hook) => valuesOf(hook, authorisations)}
      renderEditor={(editor) => <ExecutionHookEditor {...editor} availableAuthorisations={authorisations} />}
      editorTitles={{ edit: "execEnvEditTitle", create: "execEnvCreationTitle" }}
      savedCaption="execEnvCreationSuccessCaption"
      saveFailedCaption="execEnvgCreationFailedCaption"
      isReadAgainAfterSave
      deletionTexts={deletionTextsOf("execEnvs")}
      deleteRecord={deleteHook}
      deletedCaption="execEnvDeletionSuccessCaption"
      deletionFailedCaption="execEnvsItemDeleteFailedCaption"
      formDeletedCaption="Execution hook deleted"
      formDeletionFailedCaption="Execution hook could not be deleted"
    />
  );
}
