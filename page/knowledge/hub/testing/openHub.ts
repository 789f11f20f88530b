import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen } from "@testing-library/react";
// The parts of the screen are loaded before the first test, so that no test waits for them.
import "@page/documents/session/LiveDocument";
import "../KnowledgeHubScreen";

export const workspaceID = workspaceIds.support;

export const addressOf = (documentId = "", workspace: string = workspaceID) =>
  `/workspaces/${workspace}/mrc_contents/${documentId}`;

/** Opens the hub as a user who may edit the workspace's knowledge. */
export const openHub = (documentId?: string) => openPage({ as: "curator", address: addressOf(documentId) });

export const press = async (name: string) => fireEvent.click(await screen.findByRole("button", { name }));
