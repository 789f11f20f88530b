import { EnvironmentConfig, HostConfig } from "./EnvironmentConfig";

/** The address at which the web application shows a path of the page. */
export function webAppAddress(path: string) {
  const { WEB_APP_HOST, WEB_APP_DEVELOPMENT_HOST } = HostConfig;
  const host = (EnvironmentConfig.ENV === "dev" && WEB_APP_DEVELOPMENT_HOST) || WEB_APP_HOST;
  return `https://${host}${path}`;
}
