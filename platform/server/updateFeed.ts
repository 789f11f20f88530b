import packageInfo from "../../package.json";
import type { Routes } from "../http";

/** A feed that offers only the running version, because nobody needs updates during development. */
export const updateFeedRoutes: Routes = {
  "GET /updates/*": () => ({ text: `version: ${packageInfo.version}\nfiles: []\n` }),
};
