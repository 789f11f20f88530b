import type { ChatMode } from "@page/data/model/enumerations";

/** Something that an agent can do, as guidelines and messages mention it. */
export interface AgentTool {
  /** One tool may have a row for each of two modes, with different ids. */
  id: string;
  name: string;
  description: string;
  /** A key of `Assets.icons`. Some of these icons don't exist there. */
  icon: string;
  mode: "all" | ChatMode;
}

export const _tools: readonly AgentTool[] = [
  {
    id: "3d_model_generation",
    name: "3D Model Generation",
    description: "Generate 3D models from an image provided as prompt.",
    icon: "3d",
    mode: "chatter",
  },
  {
    id: "canvas",
    name: "Canvas",
    description: "Ability to edit a document created in the context of the conversation",
    icon: "message",
    mode: "retriever",
  },
  {
    id: "charting",
    name: "Charting",
    description: "Generate dynamic charts as part of the output.",
    icon: "charting",
    mode: "retriever",
  },
  {
    id: "charting",
    name: "Charting",
    description: "Generate dynamic charts as part of the output.",
    icon: "charting",
    mode: "chatter",
  },
  {
    id: "code_interpreter",
    name: "Code Interpreter",
    description: "Interpret and execute code.",
    icon: "code",
    mode: "coder",
  },
  {
    id: "code_interpreter",
    name: "Code Interpreter",
    description: "Execute code to create files",
    icon: "code",
    mode: "retriever",
  },
  {
    id: "conversation_retrieval",
    name: "Conversation Retrieval",
    description: "Retrieve information from previous conversations.",
    icon: "message",
    mode: "all",
  },
  {
    id: "doc_by_doc_analysis",
    name: "Cross document analysis",
    description: "Retrieve information document by document",
    icon: "message",
    mode: "retriever",
  },
  {
    id: "deep_thinking",
    name: "Deep Thinking",
    description: "Allow the model to think before responding",
    icon: "reasoning",
    mode: "all",
  },
  {
    id: "email",
    name: "Email",
    description: "Send an email as part of a task execution",
    icon: "email",
    mode: "retriever",
  },
  {
    id: "greeting",
    name: "Greeting",
    description: "LLM and VLM generic capabilities without leveraging tools.",
    icon: "greeting",
    mode: "retriever",
  },
  {
    id: "image_adaptation",
    name: "Image Adaptation",
    description: "Update images from text prompt and images provided",
    icon: "image",
    mode: "chatter",
  },
  {
    id: "image_creation",
    name: "Image Creation",
    description: "Create images from text prompt.",
    icon: "image",
    mode: "chatter",
  },
  {
    id: "images_retrieval",
    name: "Images Retrieval",
    description: "Retrieve images from the knowledge sources.",
    icon: "image",
    mode: "retriever",
  },
  {
    id: "internet_search",
    name: "Internet Search",
    description: "Search the internet for information.",
    icon: "search",
    mode: "retriever",
  },
  {
    id: "introspection",
    name: "Introspection",
    description: "Ability for the agent to describe its tools and functionalities",
    icon: "message",
    mode: "all",
  },
  {
    id: "long_term_memory",
    name: "Long Term Memory",
    description: "Store and retrieve information over long periods.",
    icon: "memory",
    mode: "all",
  },
  {
    id: "rag",
    name: "RAG (Retrieval-Augmented Generation)",
    description: "Generate text based on retrieved information.",
    icon: "rag",
    mode: "retriever",
  },
  {
    id: "scheduling",
    name: "Scheduling",
    description: "Schedule activities to execute in the future.",
    icon: "scheduling",
    mode: "retriever",
  },
  { id: "sms", name: "SMS", description: "Send an SMS as part of a task execution", icon: "sms", mode: "retriever" },
  {
    id: "video_generation",
    name: "Video Generation",
    description: "Generate videos from text prompt.",
    icon: "video",
    mode: "chatter",
  },
  {
    id: "messaging",
    name: "Whatsapp",
    description: "Send a WhatsApp message as part of a task execution",
    icon: "messaging",
    mode: "retriever",
  },
];
