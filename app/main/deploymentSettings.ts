import { readFileSync } from "node:fs";

/** What the program has to know about the platform that it works with. */
export interface DeploymentSettings {
  /** The address of the OpenID Connect provider. */
  issuer: string;
  /** The public client id of the desktop application. */
  clientId: string;
  /** The hosted page that hands the result of a sign-in on to the application. */
  successAddress: string;
  /** The folder of the releases. Without one the program never updates itself. */
  updateFeed?: string;
}

export const readDeploymentSettings = (file: string) => JSON.parse(readFileSync(file, "utf8")) as DeploymentSettings;
