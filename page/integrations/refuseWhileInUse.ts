import { Refusal } from "@page/controls/records/RecordSection";
import type { AgentFunction } from "@page/data/model/agents";
import { withoutDeleted } from "@page/data/records";
import { FunctionsAndHostingsService } from "@page/data/services/FunctionsAndHostingsService";
import { allPages } from "@page/data/services/recordOperations";

interface Use {
  workspaceID: string;
  /** The field by which functions name the record. */
  field: "dbConnectionID" | "authorisationID" | "codeExecutionEnvironmentID";
  id: string;
  refusal: string;
}

/** Functions name what they work with by its id; without it they would fail in the middle of an answer. */
export async function refuseWhileInUse({ workspaceID, field, id, refusal }: Use) {
  const functions = await allPages<AgentFunction>((nextToken) =>
    FunctionsAndHostingsService.getAgentFunctionsByWorkspaceID({ workspaceID, nextToken }),
  );
  if (withoutDeleted(functions).some((fn) => fn[field] === id)) throw new Refusal(refusal);
}
