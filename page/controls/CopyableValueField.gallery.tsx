import { CopyableValueField } from "./CopyableValueField";

const id = "8d2f6c1e-5b7a-4f0e-9c34-1f2e3d4c5b6a";

export const Id = () => <CopyableValueField title="ID" value={id} marginLeft={0} />;
export const Token = () => (
  <CopyableValueField
    title="Workspace API key"
    caption="Programs that speak for this workspace send it with every request."
    subcaption="Never show it in a web page."
    value="vq_9f8e7d6c5b4a"
    hideShowIcon
  />
);
export const SimpleText = () => <CopyableValueField title="ID" value={id} showSimpleText iconSize={14} />;
export const Empty = () => <CopyableValueField />;
export const LongValue = () => (
  <CopyableValueField value={`https://hooks.example.com/${"supplier-contracts/".repeat(8)}`} marginLeft={0} />
);
