import { deletionTextsOf, RecordSection } from "@page/controls/records/RecordSection";
import type { DatabaseConnection } from "@page/data/model/integrations";
import { DatabaseConnectionService } from "@page/data/services/DatabaseConnectionService";
import { wholeList } from "@page/data/services/recordOperations";
import { refuseWhileInUse } from "../refuseWhileInUse";
import { DbConnectionSettings } from "./DbConnectionSettings";
import { type DbConnectionValues, newDbConnection, valuesOf } from "./DbConnectionValues";

const headers = [
  { title: "ID", width: 0.00001 },
  { title: "Name", width: 0.25 },
  { title: "Description", width: 0.25, isSecondary: true, onPhone: "secondLine" },
  { title: "DB Type", width: 0.1, isSecondary: true },
  { title: "Host", width: 0.3, isSecondary: true, onPhone: "hidden" },
  { title: "Actions", width: 0.1, isAction: true },
] as const;

const loadConnections = wholeList(DatabaseConnectionService.getDatabaseConnections);

async function deleteConnection({ id, workspaceID }: DatabaseConnection, origin: "table" | "form") {
  const refusal = "connectionDeletionErrorCaptionDueToConflict";
  if (origin === "table") await refuseWhileInUse({ workspaceID, field: "dbConnectionID", id, refusal });
  return DatabaseConnectionService.deleteDatabaseConnection(id);
}

/** The databases that the workspace's functions query. */
export const DbConnectionsList = () => (
  <RecordSection<"dbConnections", DbConnectionValues>
    name="dbConnections"
    recordsName="connections"
    load={loadConnections}
    loadingCaption="Loading connections..."
    headers={headers}
    rowOf={({ id, name, description, type, host }) => ({
      id,
      name: name || " ",
      description: description || "No description provided",
      type: type?.toUpperCase() || " ",
      host,
      actions: " ",
    })}
    mainActionLabel="Edit"
    emptyCaption="ConnectionsSubCaption"
    newValues={() => newDbConnection}
    valuesOf={valuesOf}
    renderEditor={(editor) => <DbConnectionSettings {...editor} />}
    editorTitles={{ edit: "connectionEditTitle", create: "connectionCreationTitle" }}
    savedCaption="conectionCreationSuccessCaption"
    saveFailedCaption="connectionCreationFailedCaption"
    isReadAgainAfterSave
    deletionTexts={deletionTextsOf("connections")}
    deleteRecord={deleteConnection}
    deletedCaption="connectionDeletionSuccessCaption"
    deletionFailedCaption="connectionDeletionErrorCaption"
    formDeletedCaption="DB connection deleted"
    formDeletionFailedCaption="DB connection could not be deleted"
  />
);
