/** The modules that a test loads twice: for a page in a browser and for one inside the desktop shell. */
export { currentSession } from "@page/session/cloudIdentity";
export { userType } from "@page/state/appValues";
export { useRecordLoaders } from "@page/state/useRecordLoaders";
export { follow } from "../follow";
export { makeGraphQLRequest } from "../GraphQLClient";
export { SecretsService } from "../services/SecretsService";
export { signInAs } from "./signInAs";
