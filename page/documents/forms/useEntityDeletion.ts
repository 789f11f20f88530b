import { useTranslate } from "@kit/text/translation";
import { useToast } from "@kit/windows/toast/ToastProvider";
import type { EntityAI, Site } from "@page/data/model/knowledge";
import { readJson } from "@page/data/records";
import { AgentService } from "@page/data/services/AgentService";
import { EntityAIService } from "@page/data/services/EntityAIService";
import { wholeList } from "@page/data/services/recordOperations";
import { SiteService } from "@page/data/services/SiteService";
import { upperCaseFirstLetter } from "@page/state/letterCase";
import { readListOnce } from "@page/state/readList";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";

/** Other clients have written such lists in several ways. What can't be read counts as empty. */
function readList<Entry>(field: unknown): Entry[] {
  const list = readJson<Entry[]>(field);
  return Array.isArray(list) ? list : [];
}

const readSites = wholeList(SiteService.getSitesByWorkspaceID);

/** Gives what deletes an entity together with what agents and sites know of it. */
export function useEntityDeletion(onDeleted: () => void) {
  const store = useAppStateManager();
  const { loadAgents } = useAppHelpers();
  const { remove } = useRecordList("aiEntitiesConfig");
  const toast = useToast();
  const translate = useTranslate();

  const planToLeaveAgents = (entityId: string, workspaceID: string) =>
    AgentService.planChanges(workspaceID, ({ allowedTopics }) => {
      const topics = readList<{ id?: string } | null>(allowedTopics);
      const remaining = topics.filter((topic) => topic?.id !== entityId);
      return remaining.length < topics.length && { allowedTopics: JSON.stringify(remaining) };
    });

  async function leaveSites(entityId: string, storedSites: Site[]) {
    for (const { id, topics } of storedSites) {
      if (!readList<string>(topics).includes(entityId)) continue;
      await SiteService.updateSite(id, (held) => ({
        topics: JSON.stringify(readList<string>(held.topics).filter((topicId) => topicId !== entityId)),
      }));
    }
  }

  async function deleteEntity({ id, type }: EntityAI) {
    const { activeWorkspaceID: workspaceID = "", workspaceVisit } = store.state;
    const isHere = () => store.state.workspaceVisit === workspaceVisit;
    const typeName = upperCaseFirstLetter(type);
    try {
      // Without these answers nobody would know who still refers to it.
      const [leaveAgents, storedSites] = await Promise.all([
        planToLeaveAgents(id, workspaceID),
        readSites(workspaceID),
      ]);
      await EntityAIService.deleteEntity(id);
      await leaveAgents();
      if (isHere()) await loadAgents(workspaceID);
      await leaveSites(id, storedSites);
      if (isHere()) await readListOnce(store, "sites", readSites);
      // Last: while something still refers to it, its form is the way to try again.
      remove(id);
      onDeleted();
      toast.show(`${typeName} ${translate("deleted")}`, { type: "success" });
    } catch (error) {
      console.error("entityDeleteErrorCaption", error);
      toast.show(`${translate("entityDeleteErrorCaption")}  ${typeName}`, { type: "danger" });
    }
  }

  return deleteEntity;
}
