import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { foreignHttpClient } from "@page/data/HttpClient";
import type { Agent, Hosting } from "@page/data/model/agents";
import { HostingType } from "@page/data/model/enumerations";
import { withoutDeleted } from "@page/data/records";
import { HostingService } from "@page/data/services/HostingService";
import { isOllamaRunning, oLlamaModelLoaded } from "@page/state/appValues";
import { useEffect, useState } from "react";

/** The id of the platform's own provider. */
const platformProvider = "vq";

/** Finds the server that runs the agent's model, unless the platform runs it. */
export async function findHosting({ llmProvider, workspaceID }: Partial<Agent> = {}): Promise<Hosting | undefined> {
  if (!llmProvider || llmProvider === platformProvider) return;
  const { data } = await HostingService.getHostings(workspaceID ?? "", null);
  return withoutDeleted(data.HostingsByWorkspace.items).find(({ name }) => name === llmProvider);
}

/** The same for the open chat. When the server is on the user's machine, it also checks whether the server answers. */
export function useAgentHosting(agent?: Agent): Hosting | undefined {
  const [hosting, setHosting] = useState<Hosting>();
  const toast = useToast();
  const { llmProvider, workspaceID } = agent ?? {};

  useEffect(() => {
    let isCurrent = true;
    setHosting(undefined);
    findHosting({ llmProvider, workspaceID }).then(
      (found) => isCurrent && setHosting(found),
      (error) => console.error("Error loading the agent's model provider:", error),
    );
    return () => {
      isCurrent = false;
    };
  }, [llmProvider, workspaceID]);

  const localServer = hosting?.type === HostingType.OLLAMA ? hosting : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the toast host is only used
  useEffect(() => {
    if (!localServer) return;
    const { endpoint, modelName } = localServer;
    const headers = { "Content-Type": "application/json" };
    void foreignHttpClient.send({ method: "GET", url: endpoint ?? "", headers }).then(({ status, originalError }) => {
      if (status === 200) {
        isOllamaRunning(true);
        oLlamaModelLoaded(modelName ?? undefined);
        return;
      }
      console.error("Error", originalError);
      const message = isDesktopShell
        ? `Error loading ${modelName} using Ollama at ${endpoint}`
        : "Ollama not available on web, please use the desktop client";
      toast.show(message, { type: "danger" });
    });
  }, [localServer]);

  return hosting;
}
