import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { Department } from "@page/data/model/enumerations";
import { modeNames } from "@page/state/agentKinds";
import css from "./AgentHiringCatalog.module.css";
import { departmentName } from "./departmentName";
import type { AgentFilter } from "./filterHireableAgents";

const agentTypes = [
  { label: "All agent types", value: null },
  ...(Object.keys(modeNames) as (keyof typeof modeNames)[]).map((value) => ({ label: modeNames[value], value })),
];

const departments = [
  { label: "All departments", value: null },
  ...Object.values(Department).map((value) => ({ label: departmentName(value), value })),
];

type AgentCatalogFilterBarProps = AgentFilter & {
  [Name in keyof AgentFilter as `set${Capitalize<Name>}`]: (value: AgentFilter[Name]) => void;
};

/** The filters of the catalogue, which apply at each change. */
export const AgentCatalogFilterBar = (props: AgentCatalogFilterBarProps) => (
  <div className={css.filters}>
    <AppTextInput value={props.labelText} onChangeText={props.setLabelText} placeholder="Name" />
    <AppTextInput value={props.valueText} onChangeText={props.setValueText} placeholder="Description" />
    <AppDropDown
      items={agentTypes}
      selectedValue={props.agentType}
      onValueChange={props.setAgentType}
      label="Agent type"
      isElevated={false}
    />
    <AppDropDown
      items={departments}
      selectedValue={props.agentDepartment}
      onValueChange={props.setAgentDepartment}
      label="Department"
      isElevated={false}
    />
  </div>
);
