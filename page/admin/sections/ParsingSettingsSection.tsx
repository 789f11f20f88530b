import { SettingsSwitch } from "@kit/controls/SettingsSwitch";
import { AppExpander } from "@kit/display/AppExpander";
import { Assets } from "@kit/foundation/Assets";
import type { ParsingConfig } from "@page/data/model/nonModelTypes";
import { AppConstants } from "@page/state/AppConstants";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useWorkspaceUpdate } from "@page/state/useWorkspaceUpdate";
import css from "./section.module.css";

/** How the workspace's texts are read when they are analysed. */
export function ParsingSettingsSection() {
  const config = useAppHelpers().getActiveWorkspace()?.parsingConfig;
  const update = useWorkspaceUpdate();
  const set = (field: keyof ParsingConfig, isOn: boolean) =>
    update("parsingConfig", (workspace) => ({ ...workspace.parsingConfig, [field]: isOn }) as ParsingConfig);

  return (
    <div className={css.section}>
      <AppExpander title="Sentiment reviewer" icon={Assets.icons.trainingLog} isExpandedOnLoad>
        <div className={css.switches}>
          {AppConstants.NLP_OPTIONS.map(({ id, label, logicalPropertyName: field }) => (
            <SettingsSwitch
              key={id}
              label={label}
              isTicked={config?.[field] === true}
              onChange={(isOn) => void set(field, isOn)}
            />
          ))}
        </div>
      </AppExpander>
    </div>
  );
}
