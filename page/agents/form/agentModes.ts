import { ChatMode } from "@page/data/model/enumerations";
import { modeNames } from "@page/state/agentKinds";

const modes = [
  {
    name: modeNames[ChatMode.RETRIEVER],
    id: ChatMode.RETRIEVER,
    description: "Well suited for RAG workflows, extensive tools calling, API integration and internet search",
  },
  {
    name: modeNames[ChatMode.CODER],
    id: ChatMode.CODER,
    description: "Programming tasks support, code completion and code execution for workflows and processes automation",
  },
  {
    name: modeNames[ChatMode.CHATTER],
    id: ChatMode.CHATTER,
    description:
      "The most versatible agent mode well-rounded for everyday tasks such as file analysis, image generation and content creation",
  },
  {
    name: modeNames[ChatMode.PLANNER],
    id: ChatMode.PLANNER,
    description:
      "Our most capable agent mode designed to define and execute an execution plan leveraging multiple agents to accomplish complex tasks",
  },
  {
    name: modeNames[ChatMode.COMPUTER],
    id: ChatMode.COMPUTER,
    description: "Our latest agent mode designed to interact with the user interface of a computer (preview)",
  },
] as const;

/** The modes that people can choose. Older agents have modes that are not in this list. */
export const agentModeOptions = () => modes;

type Mode = ChatMode | null | undefined;

const knowledgeModes: Mode[] = [ChatMode.RETRIEVER, ChatMode.CODER, ChatMode.SPEED, ChatMode.ACCURACY];

/** Whether the agent answers from the workspace's documents. */
export const isKnowledgeMode = (mode: Mode, isChatBot: boolean) => !mode || knowledgeModes.includes(mode) || !isChatBot;

const modesWithDocuments: Mode[] = [ChatMode.CHATTER, ChatMode.PLANNER, ChatMode.RETRIEVER];

/** Whether the agent can allow people to add documents to a chat. */
export const canTakeDocuments = (mode: Mode) => modesWithDocuments.includes(mode);

/** Whether a model server on the user's own machine can answer for the agent. */
export const isLocalModelMode = (mode: Mode) => mode === ChatMode.CHATTER || mode === ChatMode.CODER;
