import type { ChatVisibility } from "@page/data/model/enumerations";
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

export const formValidationSchema = object({
  workspaceName: string().trim().required().label("Workspace name"),
  workspaceMed: boolean().required().label("Workspace medical setting"),
});
