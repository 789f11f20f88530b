import { registerHandler } from "@app/main/registerHandler";

/** The command to which a run's desktop gives web addresses. */
export const registerBrowser = (command: string[], env: NodeJS.ProcessEnv) =>
  registerHandler("Browser", ["http", "https"], command, env);
