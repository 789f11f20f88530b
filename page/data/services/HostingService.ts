import type { Hosting } from "../model/agents";
import { createHosting, deleteHosting, updateHosting } from "../operations/GraphQLMutations";
import { getHosting, hostingsByWorkspace } from "../operations/GraphQLQueries";
import { listBy, recordOperations } from "./recordOperations";

const hostings = recordOperations<Hosting, "Hosting">({
  get: getHosting,
  create: createHosting,
  update: updateHosting,
  delete: deleteHosting,
});

/** Model providers. `FunctionsAndHostingsService` only lists them, beside the functions. */
export const HostingService = {
  createHosting: hostings.create,
  updateHosting: hostings.update,
  deleteHosting: hostings.delete,
  getHosting: hostings.get,
  getHostings: listBy<Hosting, "HostingsByWorkspace">(hostingsByWorkspace, "workspaceID"),
};
