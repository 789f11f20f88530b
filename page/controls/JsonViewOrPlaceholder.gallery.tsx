import { JsonViewOrPlaceholder } from "./JsonViewOrPlaceholder";

const run = {
  name: "Supplier questions",
  notes: "",
  errors: [],
  config: { model: "base", temperature: 0.3 },
  score: 1,
};

export const Filled = () => <JsonViewOrPlaceholder data={run} />;
export const Empty = () => <JsonViewOrPlaceholder isEmpty />;
export const EmptyWithHint = () => (
  <JsonViewOrPlaceholder mainCaption="No benchmark yet" subCaption="Run one to see its result here" />
);
