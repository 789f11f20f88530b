import "@kit/foundation/theme/ground.css";
import { ThemeManager } from "@kit/foundation/theme/theme";
import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { signInAs } from "@page/data/testing/signInAs";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { Route } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { registerPageTexts } from "@page/state/texts/registerPageTexts";
import { userIds, workspaceIds } from "@platform/seed/ids";
import { createRoot } from "react-dom/client";
import { DocumentScreen, type Person } from "./DocumentScreen";

/**
 * Shows the document whose id is in the address. `as` names the signed-in person:
 * /workspaces/…/mrc_contents/<document>?as=mia
 */
async function open() {
  const person = (new URLSearchParams(location.search).get("as") ?? "mia") as Person;
  registerPageTexts();
  await signInAs(person);
  const workspace = { id: workspaceIds.support, title: "Northwind Support" };
  createRoot(document.getElementById("root") as HTMLElement).render(
    <ThemeManager>
      <ToastProvider>
        <FrameStage
          user={{ id: userIds[person], username: person }}
          state={{ workspaces: [workspace as never], activeWorkspaceID: workspace.id }}
        >
          <Route path={routes.mrc_contents}>
            {({ documentId }: { documentId?: string }) => (
              <DocumentScreen
                person={person}
                documentId={documentId}
                onDrawn={(held) => Object.assign(window, { held })}
              />
            )}
          </Route>
        </FrameStage>
      </ToastProvider>
    </ThemeManager>,
  );
}
void open();
