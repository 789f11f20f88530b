import { Assets } from "@kit/foundation/Assets";
import { AppExpander } from "@kit/layout/AppExpander";
import { useWorkspaceUpdate } from "@page/state/useWorkspaceUpdate";
import css from "../sections/section.module.css";
import type { HandleUpdate } from "./Parameters";
import { ParsingSettingsForm } from "./ParsingSettingsForm";

/** The section with the settings for the analysis of texts. */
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
