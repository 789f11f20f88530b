import { registerHandler } from "@app/main/registerHandler";

/** Sets the command with which the desktop of a run opens web addresses. */
export const registerBrowser = (command: string[], env: NodeJS.ProcessEnv) =>
  registerHandler({ entry: "browser", name: "Browser", schemes: ["http", "https"], command }, env);
