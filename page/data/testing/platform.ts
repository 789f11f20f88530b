import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { controlClient } from "@platform/control/controlClient";

/** Makes single operations of this test's platform slow, fail, refuse or conflict. */
export const platform = controlClient(`http://${new URL(EnvironmentConfig.GRAPHQL_ENDPOINT).host}`);
