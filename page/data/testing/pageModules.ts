/** Loaded anew by tests that are about both, a page in a browser and one inside the desktop shell. */
export { currentSession } from "@page/session/cloudIdentity";
export { userType } from "@page/state/appValues";
export { useRecordLoaders } from "@page/state/useRecordLoaders";
export { follow } from "../follow";
export { makeGraphQLRequest } from "../GraphQLClient";
export { SecretsService } from "../services/SecretsService";
export { signInAs } from "./signInAs";
