/*
 * Samples of the JSON tree: mixed values, a lower opening level, a long list and empty holders.
 */
import { AppJSONViewer } from "./AppJSONViewer";

/**
 * With the default level of 3, `config` (1) and `limits` (2) start open, while `tools` and `deep`
 * (3) start closed.
 */
const run = {
  name: "Supplier questions",
  score: 0.93,
  finished: true,
  error: null,
  config: { model: "base", limits: { tokens: 4000, tools: ["search", "code"], deep: { deeper: { deepest: 1 } } } },
  notes: "Finds dates, price rises and liabilities in supplier contracts and says which of them need a decision.",
};

export const Run = () => <AppJSONViewer json={run} />;
export const FirstLevelOnly = () => <AppJSONViewer json={run} minLevelExpanded={1} />;
/**
 * 250 entries make three closed ranges, the last being [200 … 249].
 */
export const LongList = () => (
  <AppJSONViewer json={{ scores: Array.from({ length: 250 }, (_, index) => index / 250) }} />
);
export const Empty = () => <AppJSONViewer json={{ tools: [], config: {} }} />;
