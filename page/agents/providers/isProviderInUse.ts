import type { Agent, Hosting } from "@page/data/model/agents";
import { withoutDeleted } from "@page/data/records";

/** Agents hold the provider's name: without it they would silently go over to the platform's own models. */
export const isProviderInUse = ({ name }: Hosting, agents: readonly Agent[]) =>
  withoutDeleted([...agents]).some(({ llmProvider, functionCallingProvider, adverserialProvider }) =>
    [llmProvider, functionCallingProvider, adverserialProvider].includes(name),
  );
