import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { SliderSettingField } from "@kit/fields/sliders/SliderSettingField";
import { useObservable } from "@kit/foundation/ObservableValue";
import { useSections } from "@page/controls/sections/SectionsContext";
import type { CustomGenerationConfig, ParsingConfig } from "@page/data/model/nonModelTypes";
import type { Workspace } from "@page/data/model/workspaces";
import { isLargeScreen, minAppWidth } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import type { ReactNode } from "react";

interface Configs {
  parsingConfig: ParsingConfig;
  customGenerationConfig: CustomGenerationConfig;
}

/**
 * Stores a field of the workspace. Each parameter is only a part of a field, so it passes a function that changes this
 * part in the newest workspace. Two quick changes then don't undo each other.
 */
export type HandleUpdate = (property: string, value: string | ((workspace: Workspace) => unknown)) => unknown;

type Parameter = {
  [Config in keyof Configs]: {
    /** The field of the workspace that holds the parameter. */
    config: Config;
    field: keyof Configs[Config] & string;
    label: string;
    handleUpdate: HandleUpdate;
  };
}[keyof Configs];

function useParameter({ config, field, handleUpdate }: Parameter) {
  const held = useAppHelpers().getActiveWorkspace()?.[config] as Record<string, unknown> | null | undefined;
  return {
    value: held?.[field],
    store: (value: unknown) =>
      void handleUpdate(config, (workspace: Workspace) => ({ ...workspace[config], [field]: value })),
  };
}

export function ParameterSwitch(parameter: Parameter) {
  const { value, store } = useParameter(parameter);
  return <SettingsSwitch label={parameter.label} isTicked={value === true} onChange={store} />;
}

interface ParameterSwitchesProps {
  options: readonly { id: string; label: string; logicalPropertyName: keyof ParsingConfig }[];
  handleUpdate: HandleUpdate;
}

export const ParameterSwitches = ({ options, handleUpdate }: ParameterSwitchesProps) =>
  options.map(({ id, label, logicalPropertyName }) => (
    <ParameterSwitch
      key={id}
      config="parsingConfig"
      field={logicalPropertyName}
      label={label}
      handleUpdate={handleUpdate}
    />
  ));

type SliderProps = Parameter & {
  minimumValue: number;
  maximumValue: number;
  step: number;
  /** The slider's position while no value is stored. */
  start?: number;
};

export function ParameterSlider({ minimumValue, maximumValue, step, start, ...parameter }: SliderProps) {
  const { value, store } = useParameter(parameter);
  return (
    <SliderSettingField
      label={parameter.label}
      minimumValue={minimumValue}
      maximumValue={maximumValue}
      step={step}
      initialValue={(value as number | null | undefined) || start}
      onSubmit={store}
    />
  );
}

/** The rows of parameters in a panel, in line with its title. */
export function ParameterColumn({ children }: { children: ReactNode }) {
  const isLarge = useObservable(isLargeScreen);
  const narrowWidth = useObservable(minAppWidth) - 50;
  const { marginLeftUnderAppExpander = 0 } = useSections();
  return (
    <div
      style={{
        display: "flex",
        flexDirection: "column",
        gap: 30,
        width: isLarge ? 450 : narrowWidth,
        maxWidth: `calc(100% - ${marginLeftUnderAppExpander}px)`,
        marginTop: 20,
        marginLeft: marginLeftUnderAppExpander,
      }}
    >
      {children}
    </div>
  );
}
