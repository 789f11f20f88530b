import type { ModelCatalogEntry } from "@page/controls/models/ModelCatalog";
import { foreignHttpClient } from "@page/data/HttpClient";
import type { Hosting } from "@page/data/model/agents";
import { HostingService } from "@page/data/services/HostingService";
import { wholeList } from "@page/data/services/recordOperations";
import { isOllamaRunning } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useState } from "react";
import type { AgentValues } from "./AgentValues";
import { isLocalModelMode } from "./agentModes";
import { noModel, rebuildModelLists } from "./providerModels";

type ModelValues = Pick<
  AgentValues,
  "mode" | "llmProvider" | "functionCallingProvider" | "adverserialProvider" | "workspaceID"
>;

const readHostings = wholeList(HostingService.getHostings);

/** The providers and models that the form offers, and the state of the model server on the user's own machine. */
export function useModels(workspaceID: string, values: ModelValues) {
  const { getFinetunedModels } = useAppHelpers();
  const isLocal = isLocalModelMode(values.mode);
  const [hostings, setHostings] = useState<readonly Hosting[]>([]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the providers depend on the mode
  useEffect(() => {
    let isCurrent = true;
    readHostings(workspaceID)
      .then((read) => isCurrent && setHostings(read))
      .catch((error) => console.error("Error loading the model providers:", error));
    return () => {
      isCurrent = false;
    };
  }, [workspaceID, isLocal]);

  const sources = { hostings, fineTunedModels: getFinetunedModels() };
  return {
    sources,
    ...rebuildModelLists(values, isLocal, sources),
    ...useLocalModelServer(workspaceID, isLocal ? values.llmProvider : undefined),
  };
}

interface LocalModels {
  /** Whether the agent's provider is a model server on the user's machine. */
  isLocalModelAgent: boolean;
  localModels: readonly ModelCatalogEntry[];
  /** Why that server offers no models. */
  localModelProblem?: string;
}

const noServer: LocalModels = { isLocalModelAgent: false, localModels: [] };
const patienceMs = 5000;

function useLocalModelServer(workspaceID: string, provider: string | null | undefined): LocalModels {
  const [server, setServer] = useState(noServer);

  useEffect(() => {
    // A late answer must not change the list of a provider that was chosen since.
    let isCurrent = true;
    const change = (part: Partial<LocalModels>) => isCurrent && setServer((known) => ({ ...known, ...part }));

    async function probeLocalModelServer() {
      const hostings = await readHostings(workspaceID);
      const hosting = hostings.find(({ name }) => name === provider);
      if (hosting?.type !== "ollama") return change(noServer);
      change({ isLocalModelAgent: true, localModels: [], localModelProblem: undefined });

      const address = (hosting.endpoint ?? "").replace(/\/+$/, "");
      const impatience = setTimeout(
        () => change({ localModelProblem: `The model server at ${address} has not answered yet.` }),
        patienceMs,
      );
      const { status, data, ok } = await foreignHttpClient.send<{
        models?: ({ name: string; model: string } | null)[];
      }>({
        method: "GET",
        url: `${address}/api/tags`,
        headers: { "Content-Type": "application/json" },
      });
      clearTimeout(impatience);
      if (!ok || !Array.isArray(data?.models)) {
        const what = status === undefined ? "does not answer. Is it running?" : "gave no list of its models.";
        return change({ localModelProblem: `The model server at ${address} ${what}` });
      }
      if (isCurrent) isOllamaRunning(true);
      const installed = data.models.flatMap((entry) => (entry?.model ? { name: entry.name, id: entry.model } : []));
      change({ localModels: [noModel, ...installed], localModelProblem: undefined });
    }

    if (provider) {
      probeLocalModelServer().catch((error) => {
        console.error("Error looking for the model server:", error);
        change(noServer);
      });
    } else change(noServer);
    return () => {
      isCurrent = false;
    };
  }, [workspaceID, provider]);

  return server;
}
