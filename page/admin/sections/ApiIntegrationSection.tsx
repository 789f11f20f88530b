import { CopyableValueField } from "@page/controls/CopyableValueField";
import { useCopyText } from "@page/controls/useCopyText";
import { useAppHelpers } from "@page/state/useAppHelpers";
import css from "./section.module.css";

/** What programs outside need to call the platform for this workspace. */
export function ApiIntegrationSection() {
  const { id, workspaceToken } = useAppHelpers().getActiveWorkspace() ?? {};
  const copyText = useCopyText();
  return (
    <div className={css.section}>
      <CopyableValueField
        title="WorkspaceIdTitle"
        caption="WorkspaceIDKeySectionCaption"
        subcaption="WorkspaceIDKeySectionSubCaption"
        accessibilityLabel="WorkspaceId"
        value={id}
        handleClick={() => copyText(id ?? "", "WorkspaceIdCopiedCaption")}
      />
      <CopyableValueField
        title="WorkspaceTokenTitle"
        caption="ApiKeySectionCaption"
        subcaption="ApiKeySectionSubCaption"
        accessibilityLabel="WorkspaceToken"
        hideShowIcon
        value={workspaceToken}
        handleClick={() => copyText(workspaceToken ?? "", "WorkspaceTokenCopiedCaption")}
      />
    </div>
  );
}
