import type { StoredFields } from "@page/controls/records/storedFields";
import type { ChatVisibility } from "@page/data/model/enumerations";
import type { Workspace } from "@page/data/model/workspaces";
import { workspaceCreationData } from "@page/state/formDefinitions";
import { boolean, object, string } from "yup";

/**
 * The values of the workspace form. `domain` and `baseModel` are keys in capitals, which the platform stores in lower
 * case.
 */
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

const isSameType = (one?: string | null, other?: string | null) => one?.toLowerCase() === other?.toLowerCase();

/**
 * The business types that can be chosen: the product's own, those that the workspace has added, and its present one.
 */
export function businessTypesOf(workspace?: Workspace): string[] {
  const own = [...(workspace?.customGenerationConfig?.domains ?? []), workspace?.domain?.toUpperCase()];
  const types = workspaceCreationData.workspaceDomain.fieldOptions.map(({ id }): string => id);
  for (const type of own) if (type && !types.some((other) => isSameType(other, type))) types.push(type);
  return types;
}

export const valuesOf = (workspace: Workspace): WorkspaceFormValues => ({
  workspaceID: workspace.id,
  workspaceName: workspace.title,
  workspaceType: workspace.type ?? undefined,
  workspaceMed: Boolean(workspace.isMed),
  baseModel: workspace.baseModel?.toUpperCase() ?? "NONE",
  domain: businessTypesOf(workspace).find((type) => isSameType(type, workspace.domain)) ?? "DEFAULT",
  defaultChatVisibility: workspace.defaultChatVisibility ?? "private",
  isMFAEnabled: workspace.isMFAEnabled ?? false,
});

/** Fields that are stored under another name, or that can't be changed after the workspace was created. */
type OtherField = "workspaceID" | "workspaceName" | "workspaceType" | "workspaceMed" | "baseModel";

/** The fields to store after a change. */
export const fieldsOf = (values: WorkspaceFormValues) =>
  ({
    title: values.workspaceName,
    isMed: values.workspaceMed,
    domain: values.domain?.toLowerCase() ?? "default",
    defaultChatVisibility: values.defaultChatVisibility || "private",
    isMFAEnabled: values.isMFAEnabled || false,
  }) satisfies StoredFields<Workspace, Exclude<keyof WorkspaceFormValues, OtherField>>;

export const formValidationSchema = object({
  workspaceName: string().trim().required().label("Workspace name"),
  workspaceMed: boolean().required().label("Workspace medical setting"),
});
