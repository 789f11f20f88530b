import { QuantumConfig } from "../library/QuantumConfig";
import type { DocumentSource } from "./positions";
import { type Snippet, snippetsOf, textProperty } from "./snippets";

export interface ConversationTurn {
  role: "system" | "user" | "assistant";
  message: string;
  /** A turn's context is what was said before it, so it begins where the text does. */
  startIndex?: 0;
  imgUrl?: string;
  /** Only of a preference pair's two outputs. */
  isPreferred?: boolean;
}

/** The conversation that a document's snippets make. The two sides take turns: where one is missing, it says a blank. */
export function extractCnTrainingData(document: DocumentSource) {
  const trainingData: ConversationTurn[] = [];
  let lastRole: ConversationTurn["role"] = "system";

  for (const [position, turn] of snippetsOf(document).flatMap(turnsOf).entries()) {
    const { role, isPreferred } = turn;
    const isFirst = position === 0;
    // A conversation has one system prompt, and it comes first.
    if (!turn.message.trim() || (role === "system" && !isFirst)) continue;
    const isOutOfTurn = isFirst ? role === "assistant" : role === lastRole && isPreferred === undefined;
    if (isOutOfTurn) trainingData.push({ role: otherSide(role), message: " ", startIndex: 0 });
    trainingData.push(isFirst && !isOutOfTurn ? turn : { ...turn, startIndex: 0 });
    lastRole = role;
  }
  return { trainingData };
}

const otherSide = (role: ConversationTurn["role"]) => (role === "user" ? "assistant" : "user");

function turnsOf({ node }: Snippet): ConversationTurn[] {
  const turn = {
    role: node[QuantumConfig.ROLE_PROPERTY] as ConversationTurn["role"],
    message: textProperty(node, QuantumConfig.COMPLETION_TRAINED_PROPERTY),
    imgUrl: (node[QuantumConfig.IMAGE_URL_PROPERTY] as string | null | undefined) ?? undefined,
  };
  if (!node[QuantumConfig.IS_DPO_PROPERTY]) return [turn];
  const nonPreferred = textProperty(node, QuantumConfig.NON_PREFERRED_COMPLETION_TRAINED_PROPERTY);
  return [
    { ...turn, isPreferred: true },
    { ...turn, message: nonPreferred, isPreferred: false },
  ];
}
