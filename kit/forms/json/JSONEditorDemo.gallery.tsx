import { JSONEditorDemo } from "./JSONEditorDemo";

const rules = { region: "north", limit: 5, isActive: true, topics: ["contracts", "orders"], owner: null };

export const Tree = () => <JSONEditorDemo json={rules} label="Rules" showTextInputLabel />;
export const Code = () => (
  <JSONEditorDemo json={rules} mode="code" label="Rules" showTextInputLabel wrapperContainer={{ height: 250 }} />
);
