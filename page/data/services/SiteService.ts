import type { Site } from "../model/knowledge";
import { createSite, deleteSite, updateSite } from "../operations/GraphQLMutations";
import { getSite, sitesByWorkspace } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const sites = recordOperations<Site, "Site">(
  { get: getSite, create: createSite, update: updateSite, delete: deleteSite },
  "Site",
);

export const SiteService = {
  createSite: sites.create,
  updateSite: sites.update,
  deleteSite: givingRecord(sites.delete),
  getSitesByWorkspaceID: listBy<Site, "sitesByWorkspace">(sitesByWorkspace, "workspaceID"),
};
