import { AppJSONEditor } from "./AppJSONEditor";

const rules = { region: "north", limit: 5, topics: ["contracts", "orders"] };

/** Type a comma to see what is said about it. */
export const Filled = () => <AppJSONEditor json={rules} label="Rules" showTextInputLabel isMandatory />;
export const Empty = () => <AppJSONEditor label="Rules" showTextInputLabel height="150px" />;
export const Broken = () => <AppJSONEditor json='{"region": ' label="Rules" showTextInputLabel height="150px" />;
