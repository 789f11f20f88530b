import { Assets } from "@kit/foundation/Assets";
import { ActionButton } from "./ActionButton";
import { ControlStyles } from "./ControlStyles";

const row = { display: "flex", flexWrap: "wrap", rowGap: 10 } as const;

export const Kinds = () => (
  <div style={row}>
    <ActionButton title="Save" />
    <ActionButton title="Cancel" isSecondary />
    <ActionButton title="Delete" isDeletion />
    <ActionButton title="Save" isDisabled />
  </div>
);
export const WithIcon = () => (
  <div style={row}>
    <ActionButton title="Hire Agent" icon={Assets.icons.agent} />
    <ActionButton title="Download" icon={Assets.icons.download} isSecondary />
    <ActionButton title="Uploading" icon={Assets.icons.document} isDisabled />
  </div>
);
export const LongTitle = () => <ActionButton title="Create a copy of this configuration" />;
export const InScreenHeaders = () => (
  <div style={row}>
    <ActionButton {...ControlStyles.minifiedButtonStyle} title="Start tuning" />
    <ActionButton {...ControlStyles.minifiedButtonStyle} title="Actions" isDisabled />
  </div>
);
