import type { IconKey } from "@kit/foundation/icons/icons";
import type { Agent, Hosting } from "@page/data/model/agents";
import { ChatMode, HostingType } from "@page/data/model/enumerations";
import { readJson } from "@page/data/records";
import type { ChatRecord } from "../OpenChat";

export interface CapabilityBadge {
  icon: IconKey;
  description: string;
}

const badge = (icon: IconKey, description: string): CapabilityBadge => ({ icon, description });

const capabilities: [has: (agent: Partial<Agent>) => unknown, badge: CapabilityBadge][] = [
  [
    (agent) => agent.hasTopicsContext && readJson<unknown[]>(agent.allowedTopics)?.length,
    badge("notes", "Knowledge hub"),
  ],
  [(agent) => agent.agentFunctions?.length, badge("functions", "Functions")],
  [(agent) => agent.allowInternetSearch, badge("internet", "Internet search")],
  [(agent) => agent.allowDeepInternetSearch, badge("deep_search", "Deep search")],
  [(agent) => agent.agenticRAG, badge("agentic", "Agentic tooling")],
  [(agent) => agent.mode === ChatMode.COMPUTER, badge("desktop", "Virtual desktop")],
  [(agent) => agent.hasCode, badge("code", "Code execution")],
  [(agent) => agent.llmBaseModel === "dynamic", badge("route", "Dynamic Routing")],
  [(agent) => agent.isLongTermMemoryEnabled, badge("memory", "Long term memory")],
  [(agent) => agent.allowIntrospection, badge("introspection", "Agent Introspection")],
  [(agent) => agent.phoneNumberAsSender, badge("sms", "SMS enabled")],
  [(agent) => agent.whatsappNumberAsSender, badge("messaging", "Whatsapp enabled")],
  [(agent) => agent.emailAsSender || agent.allowEmailToAgent, badge("email", "Email enabled")],
  [(agent) => agent.hasModeration, badge("moderation", "Moderation")],
  [(agent) => agent.promptBuffering, badge("promptBuffering", "Prompt buffering")],
  [(agent) => agent.charting, badge("charting", "Charting")],
  [(agent) => agent.allowImagesGeneration, badge("image-gen", "Image generation")],
  [(agent) => agent.allowVideosGeneration, badge("video-gen", "Video generation")],
  [(agent) => agent.allow3dModelGeneration, badge("3d-gen", "3D model generation")],
];

const visibilityBadges: { [Visibility in string]?: CapabilityBadge } = {
  incognito: badge("incognito", "Incognito conversation"),
  private: badge("private", "Private conversation"),
  public: badge("users", "Public conversation"),
};

/** The badges that say what the agent can do in this chat and who may read it. */
export function buildCapabilityBadges(
  agent: Partial<Agent> = {},
  hosting?: Pick<Hosting, "type">,
  chat?: Pick<ChatRecord, "handedOffToHuman" | "visibility">,
): CapabilityBadge[] {
  if (chat?.handedOffToHuman) return [badge("human", "Human handoff - agent disabled")];
  if (hosting?.type === HostingType.OLLAMA) return [badge("ollama", "Ollama hosting - no tools available")];

  const visibility = visibilityBadges[chat?.visibility ?? ""] ?? [];
  if (agent.mode !== ChatMode.PLANNER) {
    const badges = capabilities.filter(([has]) => has(agent)).map(([, capability]) => capability);
    const all = badges.concat(visibility);
    return all.length > 0 ? all : [badge("no-tools", "No tools available")];
  }
  const count = agent.agentsPool?.length ?? 0;
  const makesAgents = agent.plannerAutoAgentSpawn === true;
  if (count > 0) {
    const pool = `Access to ${count} ${count === 1 ? "agent" : "agents"}`;
    return [visibility, badge("planner", makesAgents ? `${pool} + dynamic generation` : pool)].flat();
  }
  return [
    makesAgents
      ? badge("planner-auto", "Can dynamically generate agents")
      : badge("planner-empty", "No agents available"),
  ];
}
