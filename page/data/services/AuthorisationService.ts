import type { Authorisation } from "../model/integrations";
import { createAuthorisation, deleteAuthorisation, updateAuthorisation } from "../operations/GraphQLMutations";
import { authorisationsByWorkspace, getAuthorisation } from "../operations/GraphQLQueries";
import { listBy, recordOperations } from "./recordOperations";

const authorisations = recordOperations<Authorisation, "Authorisation">({
  get: getAuthorisation,
  create: createAuthorisation,
  update: updateAuthorisation,
  delete: deleteAuthorisation,
});

export const AuthorisationService = {
  createAuthorisation: authorisations.create,
  updateAuthorisation: authorisations.update,
  deleteAuthorisation: authorisations.delete,
  getAuthorisation: authorisations.get,
  getAuthorisations: listBy<Authorisation, "authorisationsByWorkspace">(authorisationsByWorkspace, "workspaceID"),
};
