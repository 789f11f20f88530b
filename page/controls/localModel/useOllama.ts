import { useUser } from "@page/auth/userContext";
import type { Agent } from "@page/data/model/agents";
import { generateSystemMessage } from "@page/state/generateSystemMessage";
import { useState } from "react";
import { modelsAvailable } from "./modelsAvailable";
import { readLines } from "./readLines";

interface Pull {
  /** The last model that the server has downloaded completely. */
  loadedModel: string | null;
  downloadingModel: string | null;
  /** The progress of the download in percent. */
  pullProgress: number;
  pullStatus: string;
  isLoading: boolean;
  error: string | null;
}

const noPull: Pull = {
  loadedModel: null,
  downloadingModel: null,
  pullProgress: 0,
  pullStatus: "",
  isLoading: false,
  error: null,
};

/** One line of the server's report on a download. */
interface PullReport {
  status?: string;
  total?: number;
  completed?: number;
  error?: string;
}

/**
 * The model server on the user's own machine: the models that it can download, the progress, and the addresses of its
 * models. A public name, kept on purpose.
 */
export function useOllama(serverAddress = "http://localhost:11434") {
  const { user } = useUser();
  const [pull, setPull] = useState(noPull);
  const note = (changes: Partial<Pull>) => setPull((held) => ({ ...held, ...changes }));

  /** Never rejects. After a failure `error` says what went wrong. */
  async function loadModel(tag: string): Promise<void> {
    note({ isLoading: true, error: null, pullProgress: 0, pullStatus: "Starting model pull..." });
    try {
      for await (const report of askForModel(serverAddress, tag))
        note({ downloadingModel: tag, ...progressOf(report) });
      note({
        downloadingModel: null,
        loadedModel: tag,
        pullStatus: "Model loaded successfully!",
        pullProgress: 100,
      });
    } catch (error) {
      console.error("Error loading model:", error);
      note({ error: (error as Error).message });
    } finally {
      note({ isLoading: false });
    }
  }

  return {
    ...pull,
    modelsAvailable,
    loadModel,
    generateSystemMessage: (agent: Agent) => generateSystemMessage(agent, user.userInstructions),
  };
}

async function* askForModel(serverAddress: string, name: string): AsyncGenerator<PullReport> {
  const response = await fetch(`${serverAddress}/api/pull`, {
    method: "POST",
    headers: { "Content-Type": "application/json" },
    body: JSON.stringify({ name }),
  });
  if (!response.ok) throw new Error(`HTTP error! status: ${response.status}`);
  if (!response.body) return;
  for await (const lines of readLines(response.body)) {
    for (const line of lines) {
      if (!line.trim()) continue;
      const report: PullReport = JSON.parse(line);
      // The server sends its status before it downloads anything, so a failure is told in the report only.
      if (report.error) throw new Error(report.error);
      yield report;
    }
  }
}

const progressOf = ({ status, total, completed }: PullReport): Partial<Pull> => ({
  ...(status && { pullStatus: status }),
  ...(total && completed && { pullProgress: (completed / total) * 100 }),
});
