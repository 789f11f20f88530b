/** The models that the user can have a model server on this machine download. */
export const modelsAvailable: readonly { name: string; id: string }[] = [
  { name: "Llama 3.1 8B", id: "llama3.1:latest" },
  { name: "Llama 3.1 70B", id: "llama3.1:70b" },
  { name: "Llama 3.1 405B", id: "llama3.1:405b" },
  { name: "Mistral 7B", id: "mistral" },
  { name: "Mixtral 8x7B", id: "mixtral 8x7B" },
  { name: "Mixtral 8x22B", id: "mixtral 8x22B" },
  { name: "Gemma 2 9B", id: "gemma2:latest" },
  { name: "Gemma 2 2B", id: "gemma2:2b" },
  { name: "Gemma 2 27B", id: "gemma2:27b" },
  { name: "Qwen 2.5 3B", id: "qwen2.5:3b" },
  { name: "Qwen 2.5 7B", id: "qwen2.5:7b" },
  { name: "Qwen 2.5 14B", id: "qwen2.5:14b" },
  { name: "Qwen 2.5 32B", id: "qwen2.5:32b" },
  { name: "Qwen 2.5 72B", id: "qwen2.5:72b" },
];
