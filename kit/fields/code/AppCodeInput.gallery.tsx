import { useState } from "react";
import { AppCodeInput, type AppCodeInputProps } from "./AppCodeInput";

function Code({ value, ...rest }: AppCodeInputProps) {
  const [code, setCode] = useState(value);
  return <AppCodeInput value={code} setValue={setCode} {...rest} />;
}

export const Empty = () => <Code caption="Two steps" subCaption="Type the code that your app shows for Velquora." />;
export const Partial = () => <Code value="123" />;
export const Full = () => <Code value="123456" />;
export const Invalid = () => <Code value="12" aria-invalid />;
export const FourCells = () => <Code cellCount={4} numbersOnly={false} value="ab" />;
