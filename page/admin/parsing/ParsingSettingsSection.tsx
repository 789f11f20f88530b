import { Assets } from "@kit/foundation/Assets";
import { AppExpander } from "@kit/layout/AppExpander";
import { useWorkspaceUpdate } from "@page/state/useWorkspaceUpdate";
import css from "../sections/section.module.css";
import type { HandleUpdate } from "./Parameters";
import { ParsingSettingsForm } from "./ParsingSettingsForm";

/** How the workspace's texts are read when they are analysed. */
export function ParsingSettingsSection() {
  const handleWorkspaceUpdate = useWorkspaceUpdate();
  return (
    <div className={css.panels}>
      <AppExpander title="Sentiment reviewer" icon={Assets.icons.trainingLog} isExpandedOnLoad>
        <ParsingSettingsForm showReplyLanguage={false} handleUpdate={handleWorkspaceUpdate as HandleUpdate} />
      </AppExpander>
    </div>
  );
}
