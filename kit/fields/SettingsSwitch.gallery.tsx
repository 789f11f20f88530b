/*
 * Shows the settings row in a list, in its compact form in a wrapping bar, with another label
 * colour, and with a label that needs several lines.
 */
import { useState } from "react";
import { SettingsSwitch, type SettingsSwitchProps } from "./SettingsSwitch";

/**
 * Partial, because the wrapper supplies `onChange` itself. Its own two props come after the
 * spread, so the state wins over the `isTicked` that was passed in.
 */
function Turned(props: Partial<SettingsSwitchProps>) {
  // A missing `isTicked` starts as off.
  const [isTicked, setIsTicked] = useState(Boolean(props.isTicked));
  return <SettingsSwitch {...props} isTicked={isTicked} onChange={setIsTicked} />;
}

export const List = () => (
  <div>
    <Turned label="Agentic tooling (Beta)" isTicked />
    <Turned label="Step by step reasoning" />
    <Turned label="Code execution" isTicked disabled />
    <Turned label="Code upload" disabled />
  </div>
);
export const InABar = () => (
  <div style={{ display: "flex", flexWrap: "wrap", gap: 10 }}>
    <Turned label="Adv. vectorisation" isCompact isTicked />
    <Turned label="Read only" isCompact isTicked disabled />
    <Turned label="Locked and off" isCompact disabled />
  </div>
);
export const Alone = () => <Turned label="Notify all users in workspace" labelColor="primary" />;
export const LongLabel = () => (
  <Turned label="Ask before a message is sent to somebody outside the workspace, also when the agent was started by a scheduled job" />
);
