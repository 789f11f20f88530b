/*
 * Shows the switch in its sizes and disabled states, and beside a label too long for one line. The
 * examples run through a small stateful wrapper, so pressing one really turns it.
 */
import { useState } from "react";
import { AppSwitch, type AppSwitchProps } from "./AppSwitch";

/**
 * `isTicked` is just the state at the start, which is why it stays out of `rest`.
 */
function Switch({ isTicked, ...rest }: Omit<AppSwitchProps, "onChange">) {
  const [isOn, setIsOn] = useState(isTicked);
  return <AppSwitch isTicked={isOn} onChange={setIsOn} showTextInputLabel {...rest} />;
}

export const States = () => (
  <div style={{ maxWidth: 320 }}>
    <Switch label="Rerank results on retrieval" isTicked />
    <Switch label="Cross document analysis" />
    <Switch label="Disabled, on" isTicked disabled />
    <Switch label="Disabled, off" disabled />
    <Switch label="Small" size="small" isTicked />
    <Switch label="Large" size="large" isTicked />
  </div>
);
export const LongText = () => (
  <div style={{ maxWidth: 320 }}>
    <Switch label="Answer only from the documents of this workspace and name the pages that the answer comes from" />
  </div>
);
