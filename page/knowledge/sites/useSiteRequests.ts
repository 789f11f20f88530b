import { useToast } from "@kit/windows/toast/ToastProvider";
import type { SiteStatus } from "@page/data/model/enumerations";
import type { Site } from "@page/data/model/knowledge";
import { SiteService } from "@page/data/services/SiteService";
import { useRecordList } from "@page/state/useRecordList";
import { useRef } from "react";
import { blockedText, hasStatus, syncRefusal } from "./siteStatus";

/** Requests to the platform about a site. The page sets the site's status, and the platform acts on it. */
export function useSiteRequests() {
  const { newest, put } = useRecordList("sites");
  const toast = useToast();
  /** The sites with a request under way. A second press on their buttons does nothing. */
  const askedIds = useRef(new Set<string>());
  const refuse = (text: string) => void toast.show(text, { type: "danger" });

  async function ask(id: string, status: SiteStatus, caption: string, shownStatus = status) {
    if (askedIds.current.has(id)) return;
    askedIds.current.add(id);
    try {
      const { data } = await SiteService.updateSite(id, [{ property: "status", value: status }]);
      const site = { ...data.updateSite, status: shownStatus };
      const held = newest().find((other) => other.id === id);
      // The platform's next change may already have arrived. The site may also have been deleted.
      if (held && (held._lastChangedAt ?? 0) <= (site._lastChangedAt ?? 0)) put(site);
      toast.show(caption, { type: "success" });
    } catch (error) {
      console.error("Error updating the status of a site:", error);
      refuse("Site validation request failed");
    } finally {
      askedIds.current.delete(id);
    }
  }

  function requestSync(id: string) {
    if (newest().some((site) => site.id === id && hasStatus(site, "syncing"))) {
      return refuse("The site is already getting syncronised");
    }
    return ask(id, "pending", "Site sync requested successfully", "syncing");
  }

  return {
    requestSync,

    syncFromTable(site: Site) {
      const refusal = syncRefusal(site);
      if (refusal) return refuse(refusal);
      if (!hasStatus(site, "pending")) return requestSync(site.id);
      return ask(site.id, "syncing", "Site sync requested successfully!");
    },

    requestDnsValidation(site: Site) {
      const refusal = blockedText(site, "Site validation cannot be requested while the site is");
      if (refusal) return refuse(refusal);
      return ask(site.id, "readyForValidation", "Site validation requested successfully");
    },
  };
}
