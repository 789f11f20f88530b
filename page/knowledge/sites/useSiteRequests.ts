import { useToast } from "@kit/windows/toast/ToastProvider";
import type { SiteStatus } from "@page/data/model/enumerations";
import type { Site } from "@page/data/model/knowledge";
import { SiteService } from "@page/data/services/SiteService";
import { useRecordList } from "@page/state/useRecordList";
import { useRef } from "react";
import { blockedText, hasStatus, syncRefusal } from "./siteStatus";

/** What can be asked of the platform for a site: it acts on the status that the page sets. */
export function useSiteRequests() {
  const { newest, put } = useRecordList("sites");
  const toast = useToast();
  /** A second press while the first is on its way asks for nothing. */
  const askedIds = useRef(new Set<string>());
  const refuse = (text: string) => void toast.show(text, { type: "danger" });

  async function setStatus(id: string, status: SiteStatus, shownStatus = status) {
    if (askedIds.current.has(id)) return false;
    askedIds.current.add(id);
    try {
      const { data } = await SiteService.updateSite(id, [{ property: "status", value: status }]);
      const site = { ...data.updateSite, status: shownStatus };
      const held = newest().find((other) => other.id === id);
      // What the platform has done since may have come first.
      if ((held?._lastChangedAt ?? 0) <= (site._lastChangedAt ?? 0)) put(site);
      return true;
    } finally {
      askedIds.current.delete(id);
    }
  }

  async function requestSync(id: string) {
    if (newest().some((site) => site.id === id && hasStatus(site, "syncing"))) {
      return refuse("The site is already getting syncronised");
    }
    try {
      if (await setStatus(id, "pending", "syncing")) {
        toast.show("Site sync requested successfully", { type: "success" });
      }
    } catch (error) {
      console.error("Error requesting the sync of a site:", error);
      refuse("Site validation request failed");
    }
  }

  async function askWithoutWarning(site: Site, status: SiteStatus, text: string) {
    try {
      if (await setStatus(site.id, status)) toast.show(text, { type: "success" });
    } catch (error) {
      console.error("Error updating a site:", error);
    }
  }

  return {
    requestSync,

    async syncFromTable(site: Site) {
      const refusal = syncRefusal(site);
      if (refusal) return refuse(refusal);
      if (!hasStatus(site, "pending")) return requestSync(site.id);
      await askWithoutWarning(site, "syncing", "Site sync requested successfully!");
    },

    async requestDnsValidation(site: Site) {
      const refusal = blockedText(site, "Site validation cannot be requested while the site is");
      if (refusal) return refuse(refusal);
      await askWithoutWarning(site, "readyForValidation", "Site validation requested successfully");
    },
  };
}
