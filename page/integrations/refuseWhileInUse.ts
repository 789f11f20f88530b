import { Refusal } from "@page/controls/records/RecordSection";
import { FunctionsAndHostingsService } from "@page/data/services/FunctionsAndHostingsService";

interface Use {
  workspaceID: string;
  /** The field in which functions store the record's id. */
  field: "dbConnectionID" | "authorisationID" | "codeExecutionEnvironmentID";
  id: string;
  refusal: string;
}

/** Throws a `Refusal` while functions use the record. Without it they would fail in the middle of an answer. */
export async function refuseWhileInUse({ workspaceID, field, id, refusal }: Use) {
  const functions = await FunctionsAndHostingsService.readAllFunctions(workspaceID);
  if (functions.some((fn) => fn[field] === id)) throw new Refusal(refusal);
}
