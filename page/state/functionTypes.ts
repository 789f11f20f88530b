import type { AppTheme } from "@kit/foundation/theme/theme";
import type { AgentFunction } from "@page/data/model/agents";

export function mapFunctionTypeToLabel(fn: Partial<AgentFunction>) {
  if (fn.isChatFn) return "chat";
  if (fn.isHtmlFn) return "html";
  if (fn.isDatabaseScript) return "db";
  return fn.isCodeTemplate ? "code" : "api";
}

const functionColours = { chat: "green", html: "purple", db: "orange", code: "primary", api: "primary" } as const;

export const mapFunctionTypeToColour = (fn: Partial<AgentFunction>, { theme }: AppTheme) =>
  theme[functionColours[mapFunctionTypeToLabel(fn)]];
