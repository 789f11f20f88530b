import { useUser } from "@page/auth/userContext";
import { AccountService } from "@page/data/services/AccountService";
import { HostConfig } from "@page/session/EnvironmentConfig";
import { useEffect, useEffectEvent, useState } from "react";

interface Release {
  currentVersion: string;
  /** The notes in Markdown. */
  releaseNotes: string;
}

/**
 * Shows each user the notes of a new version once. They wait until the tour of the chat screen has ended and no other
 * window is open.
 */
export function useReleaseNotes() {
  const { user, updateUser } = useUser();
  const [release, setRelease] = useState<Release>();
  const [showReleaseNotes, setShowReleaseNotes] = useState(false);

  const showSoon = useEffectEvent(() =>
    showReleaseNotes ? () => {} : whenNoWindowIsOpen(() => setShowReleaseNotes(true)),
  );

  // Runs at every change of the user, because the notes may have been waiting for it.
  useEffect(() => {
    const { id, lastViewedReleaseVersion, userHelperPreferences: passed } = user;
    if (!id) return;
    let isLate = false;
    let stopWaiting = () => {};
    loadRelease().then((newest) => {
      if (isLate || !newest) return;
      const isNew = isNewerVersion(newest.currentVersion, lastViewedReleaseVersion);
      setRelease(newest);
      const isTime = isNew && isSet(passed?.knowledgeHubVisited) && isSet(passed?.chatsTourCompleted);
      if (isTime) stopWaiting = showSoon();
      else setShowReleaseNotes(false);
    });
    return () => {
      isLate = true;
      stopWaiting();
    };
  }, [user]);

  async function markReleaseNotesAsViewed() {
    const lastViewedReleaseVersion = release?.currentVersion;
    if (!user.id || !lastViewedReleaseVersion) return;
    try {
      await AccountService.updateUser(user.id, { lastViewedReleaseVersion });
      updateUser((held) => ({ ...held, lastViewedReleaseVersion }));
      setShowReleaseNotes(false);
    } catch (error) {
      console.error("Error updating last viewed release version:", error);
    }
  }

  return { ...release, showReleaseNotes, setShowReleaseNotes, markReleaseNotesAsViewed };
}

/** Calls `act` once no window is open. Returns the function that stops the waiting. */
function whenNoWindowIsOpen(act: () => void) {
  const observer = new MutationObserver(check);
  function check() {
    if (document.querySelector("[role=dialog]")) return;
    observer.disconnect();
    act();
  }
  // Each window is a child of the page's body.
  observer.observe(document.body, { childList: true });
  check();
  return () => observer.disconnect();
}

async function loadRelease(): Promise<Release | undefined> {
  try {
    const response = await fetch(HostConfig.RELEASE_NOTES_URL, { credentials: "omit" });
    if (!response.ok) throw new Error(`The release notes are answered with status ${response.status}`);
    const releaseNotes = await response.text();
    const currentVersion = /v(\d+\.\d+\.\d+)/.exec(releaseNotes)?.[1];
    if (currentVersion) return { currentVersion, releaseNotes };
    console.info("No version found, skipping release notes check");
  } catch (error) {
    console.error("Error fetching current version:", error);
  }
}

/** Older records hold 1 for true. */
const isSet = (flag: unknown) => flag === true || flag === 1;

export function isNewerVersion(version: string, than?: string | null) {
  const [newParts = [], oldParts = []] = [version, than ?? ""].map((text) => text.split(".").map((part) => +part || 0));
  for (let index = 0; index < Math.max(newParts.length, oldParts.length); index++) {
    const difference = (newParts[index] ?? 0) - (oldParts[index] ?? 0);
    if (difference) return difference > 0;
  }
  return false;
}
