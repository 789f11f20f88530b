import { lastPathInWorkspace, type WorkspacePath } from "./appValues";

let pathBefore = lastPathInWorkspace();

export function rememberPath(newest: WorkspacePath) {
  const held = lastPathInWorkspace();
  if (held?.path === newest.path) return;
  pathBefore = held;
  lastPathInWorkspace(newest);
}

/** Forgets the newest address, because it was refused and "Back" must not lead there. */
export const forgetRefusedPath = () => lastPathInWorkspace(pathBefore);
