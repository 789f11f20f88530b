import { CopyableValueField } from "@page/controls/CopyableValueField";
import { useCopyText } from "@page/controls/useCopyText";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { SettingsColumn } from "./SettingsColumn";

/** In line with the texts around them. */
const fullWidth = {
  textContainer: { width: "100%", margin: "10px 0" },
  wrapperStyle: { flex: "none", alignItems: "stretch" },
} as const;

/** What programs outside need to call the platform for this workspace. */
export function ApiIntegrationSection() {
  const { id, workspaceToken } = useAppHelpers().getActiveWorkspace() ?? {};
  const copyText = useCopyText();
  return (
    <SettingsColumn>
      <CopyableValueField
        {...fullWidth}
        title="WorkspaceIdTitle"
        caption="WorkspaceIDKeySectionCaption"
        subcaption="WorkspaceIDKeySectionSubCaption"
        accessibilityLabel="WorkspaceId"
        value={id}
        handleClick={() => copyText(id ?? "", "WorkspaceIdCopiedCaption")}
      />
      <CopyableValueField
        {...fullWidth}
        title="WorkspaceTokenTitle"
        caption="ApiKeySectionCaption"
        subcaption="ApiKeySectionSubCaption"
        accessibilityLabel="WorkspaceToken"
        hideShowIcon
        value={workspaceToken}
        handleClick={() => copyText(workspaceToken ?? "", "WorkspaceTokenCopiedCaption")}
      />
    </SettingsColumn>
  );
}
