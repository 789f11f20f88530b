import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { SliderSettingField } from "@kit/fields/sliders/SliderSettingField";
import { Assets } from "@kit/foundation/Assets";
import { AppExpander } from "@kit/layout/AppExpander";
import type { NotificationConfig } from "@page/data/model/nonModelTypes";
import type { NotificationOption } from "@page/state/optionTables";
import { baseThreasholdConsumption, NOTIFICATION_OPTIONS } from "@page/state/optionTables";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useWorkspaceUpdate } from "@page/state/useWorkspaceUpdate";
import { SettingsColumn } from "./SettingsColumn";
import css from "./section.module.css";

const panels = [
  { type: "PR", title: "Consumption notifications", icon: Assets.icons.parser, isOpen: true },
  { type: "TR", title: "Fine-tune notifications", icon: Assets.icons.slidersH, isOpen: false },
  { type: "BT", title: "Benchmarks notifications", icon: Assets.icons.benchmark, isOpen: false },
] as const;

type Field = keyof NotificationConfig;

/** Chooses the e-mails that the platform sends about the workspace. Each change is stored at once. */
export function NotificationSettingsSection() {
  const config = useAppHelpers().getActiveWorkspace()?.notificationConfig;
  const update = useWorkspaceUpdate();
  const set = (field: Field, value: boolean | number) =>
    update("notificationConfig", (workspace) => ({ ...workspace.notificationConfig, [field]: value }) as never);

  const drawOption = ({ id, label, logicalPropertyName, sliderPropertyName }: NotificationOption) => {
    const field = logicalPropertyName as Field;
    const threshold = sliderPropertyName as Field | undefined;
    const isOn = config?.[field] === true;
    return (
      <div key={id}>
        <SettingsSwitch label={label} isTicked={isOn} onChange={() => void set(field, !isOn)} />
        {isOn && threshold && (
          <SliderSettingField
            label="Threshold (%)"
            wrapperStyle={{ marginTop: 15 }}
            unitLabel=" %"
            minimumValue={0}
            maximumValue={100}
            initialValue={Number(config?.[threshold] || baseThreasholdConsumption)}
            onSubmit={(value) => void set(threshold, value)}
          />
        )}
      </div>
    );
  };
  return (
    <SettingsColumn>
      {panels.map(({ type, title, icon, isOpen }) => (
        <AppExpander key={type} title={title} icon={icon} isExpandedOnLoad={isOpen}>
          <div className={css.switches}>
            {NOTIFICATION_OPTIONS.filter((option) => option.type === type).map(drawOption)}
          </div>
        </AppExpander>
      ))}
    </SettingsColumn>
  );
}
