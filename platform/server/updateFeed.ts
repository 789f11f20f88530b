import packageInfo from "../../package.json";
import type { Routes } from "../http";

/** A release feed whose newest version is the one that runs: nobody developing wants to be updated. */
export const updateFeedRoutes: Routes = {
  "GET /updates/*": () => ({ text: `version: ${packageInfo.version}\nfiles: []\n` }),
};
