/*
 * Configures a record section that lists the workspace's authorisations, opens the editor for one
 * of them and deletes them. Records pass through `storedAuthorisation` when they are loaded and
 * again when the editor has saved them, so list and form work on the same shape. Deletion from the
 * table is preceded by a check for use.
 */
import { deletionTextsOf, RecordSection } from "@page/controls/records/RecordSection";
import { AuthorisationService } from "@page/data/services/AuthorisationService";
import { wholeList } from "@page/data/services/recordOperations";
import type { StoredAuthorisation } from "@page/state/AppState";
import { refuseWhileInUse } from "../refuseWhileInUse";
import { AuthorisationEditor } from "./AuthorisationEditor";
import { type AuthorisationValues, newAuthorisation, storedAuthorisation, valuesOf } from "./AuthorisationValues";

/**
 * `rowOf` returns its cells in this same order, so a new column needs an entry in both places.
 */
const headers = [
  { title: "ID", width: 0.00001 },
  { title: "Name", width: 0.25 },
  { title: "Description", width: 1, isSecondary: true, onPhone: "secondLine" },
  { title: "Type", width: 0.25, isSecondary: true },
  { title: "Actions", width: 0.1, isAction: true },
] as const;

/**
 * Created once outside the component, so the section gets the same function on each render.
 */
const loadAuthorisations = wholeList(AuthorisationService.getAuthorisations, storedAuthorisation);

/**
 * The check has to be awaited before the deletion. Its result is not used, so only a rejection
 * keeps the record from being deleted. A call with the origin "form" goes straight to the
 * deletion.
 */
async function deleteAuthorisation({ id, workspaceID }: StoredAuthorisation, origin: "table" | "form") {
  const refusal = "authorisationDeletionErrorCaptionDueToConflict";
  if (origin === "table") await refuseWhileInUse({ workspaceID, field: "authorisationID", id, refusal });
  return AuthorisationService.deleteAuthorisation(id);
}

/** The credentials that functions, hooks and desktop agents of the workspace use. */
export const AuthorisationsList = () => (
  <RecordSection<"authorisations", AuthorisationValues>
    name="authorisations"
    load={loadAuthorisations}
    loadingCaption="Loading authorisations..."
    headers={headers}
    rowOf={({ id, name, description, type }) => ({
      id,
      name: name || " ",
      description: description || " ",
      type: type?.toUpperCase() || " ",
      actions: " ",
    })}
    mainActionLabel="Edit"
    emptyCaption="AuthorisationsSubCaption"
    newValues={() => newAuthorisation}
    valuesOf={valuesOf}
    renderEditor={(editor) => <AuthorisationEditor {...editor} />}
    editorTitles={{ edit: "authorisationEditTitle", create: "authorisationCreationTitle" }}
    savedCaption="authorisationCreationSuccessCaption"
    saveFailedCaption="authorisationCreationFailedCaption"
    isReadAgainAfterSave
    deletionTexts={deletionTextsOf("authorisations")}
    deleteRecord={deleteAuthorisation}
    deletedCaption="authorisationDeletionSuccessCaption"
    deletionFailedCaption="authorisationDeletionErrorCaption"
  />
);
