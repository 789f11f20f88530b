import packageInfo from "../../../package.json";
import { basePaths } from "../../context";
import type { Routes } from "../../http";

export const releaseNoteRoutes: Routes = {
  [`GET ${basePaths.releaseNotes}`]: () => ({
    text: `# Velquora v${packageInfo.version}

## New
- **Plans**: a planner asks before it begins, and you can change its plan.
- **Spoken answers**: let an answer be read aloud.

## Better
- Long chats open at once.
- Answers go on where they were after a lost connection.

More in the [handbook](https://docs.velquora.example).
`,
    headers: { "content-type": "text/markdown; charset=utf-8" },
  }),
};
