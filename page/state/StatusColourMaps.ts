import type { AppTheme } from "@kit/foundation/theme/theme";
import type { Agent } from "@page/data/model/agents";

/** The theme's colour for each status of a training or batch log. */
const logStatusColors = {
  dispatched: "darkGrey",
  swapModelRequested: "darkGrey",
  inProgress: "orangeBtnColor",
  completed: "green",
  inError: "red",
  cancellationRequested: "orangeBtnColor",
  cancelled: "red",
  swapping: "orangeBtnColor",
  swapModelFailed: "red",
} as const satisfies Record<string, keyof AppTheme["theme"]>;

function mapBackgroundColorWithAgentTypeAndMode({ mode }: Pick<Partial<Agent>, "mode">, { theme }: AppTheme) {
  if (mode === "chatter") return theme.green;
  return mode === "coder" ? theme.orange : theme.primary;
}

export const StatusColourMaps = { logStatusColors, mapBackgroundColorWithAgentTypeAndMode };
