import { CopyableValueField } from "@page/controls/CopyableValueField";
import { useCopyText } from "@page/controls/useCopyText";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { SettingsColumn } from "./SettingsColumn";

/** Texts and values are in line with the labels and fields of the other sections. */
const inLine = {
  textContainer: { width: "calc(100% + 10px)", margin: "10px -5px" },
  wrapperStyle: { flex: "none", alignItems: "stretch", paddingInline: 10 },
} as const;

/** The addresses and keys with which other programs call the platform for this workspace. */
export function ApiIntegrationSection() {
  const { id, workspaceToken } = useAppHelpers().getActiveWorkspace() ?? {};
  const copyText = useCopyText();
  return (
    <SettingsColumn>
      <CopyableValueField
        {...inLine}
        title="WorkspaceIdTitle"
        titleStyle={{ marginTop: 10 }}
        caption="WorkspaceIDKeySectionCaption"
        subcaption="WorkspaceIDKeySectionSubCaption"
        accessibilityLabel="WorkspaceId"
        value={id}
        handleClick={() => copyText(id ?? "", "WorkspaceIdCopiedCaption")}
      />
      <CopyableValueField
        {...inLine}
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
