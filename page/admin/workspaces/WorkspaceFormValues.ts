import type { ChatVisibility } from "@page/data/model/enumerations";
import type { Workspace } from "@page/data/model/workspaces";
import { boolean, object, string } from "yup";

/** What the workspace form edits. Domain and base model are keys in capitals; the platform stores them in lower case. */
export interface WorkspaceFormValues {
  workspaceID?: string;
  workspaceName?: string;
  workspaceType?: string;
  workspaceMed?: boolean;
  domain?: string;
  baseModel?: string;
  defaultChatVisibility?: ChatVisibility;
  isMFAEnabled?: boolean;
}

export const valuesOf = (workspace: Workspace): WorkspaceFormValues => ({
  workspaceID: workspace.id,
  workspaceName: workspace.title,
  workspaceType: workspace.type ?? undefined,
  workspaceMed: Boolean(workspace.isMed),
  baseModel: workspace.baseModel?.toUpperCase() ?? "NONE",
  domain: workspace.domain?.toUpperCase() ?? "DEFAULT",
  defaultChatVisibility: workspace.defaultChatVisibility ?? "private",
  isMFAEnabled: workspace.isMFAEnabled ?? false,
});

/** What a change stores. */
export const fieldsOf = (values: WorkspaceFormValues) =>
  ({
    title: values.workspaceName,
    isMed: values.workspaceMed,
    domain: values.domain?.toLowerCase() ?? "default",
    defaultChatVisibility: values.defaultChatVisibility || "private",
    isMFAEnabled: values.isMFAEnabled || false,
  }) as Partial<Workspace>;

export const formValidationSchema = object({
  workspaceName: string().trim().required().label("Workspace name"),
  workspaceMed: boolean().required().label("Workspace medical setting"),
});
