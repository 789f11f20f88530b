import { signInReason } from "@page/auth/signInReason";
import { listen } from "@page/session/eventHub";
import { isOfPerson, isPersonAway, isPersonHere } from "@page/session/pagePerson";
import { getCurrentSession } from "@page/session/session";
import { isConnectedToCloud } from "@page/state/appValues";
import { useEffect, useEffectEvent } from "react";

const repeatedKey = "googleSignInRepeated";

const explain = (message: string) =>
  /access_denied|cancel/i.test(message)
    ? "The sign-in was cancelled."
    : `The sign-in service has refused the sign-in: ${message}`;

interface CloudEventActions {
  attemptSignInWithGoogle(): Promise<unknown>;
  setFederatedSignInProgress(isInProgress: boolean): void;
  /** The session has ended although the user has not signed out. */
  onSessionEnd(reason: string): void;
  /** The same person has signed in again in another tab. */
  onReturn(): void;
}

/** Reacts to events of the cloud identity client, of the network and of other tabs. */
export function useCloudEvents({ attemptSignInWithGoogle, setFederatedSignInProgress, ...actions }: CloudEventActions) {
  const endSession = useEffectEvent(() => {
    if (isPersonHere()) actions.onSessionEnd("Your session has ended. Please log in again.");
  });
  const followTabs = useEffectEvent(({ key, newValue }: StorageEvent) => {
    if (!key?.endsWith(".idToken")) return;
    // Asking for the session is enough, because that also checks whose session it is now.
    if (isPersonHere()) void getCurrentSession();
    else if (newValue && isOfPerson(newValue)) actions.onReturn();
  });

  useEffect(() => {
    async function repeatSignIn() {
      // Tried once only. The first refusal may mean that the code was already used; a second one has another reason.
      if (sessionStorage.getItem(repeatedKey)) return sessionStorage.removeItem(repeatedKey);
      sessionStorage.setItem(repeatedKey, "yes");
      setFederatedSignInProgress(true);
      console.info("__auth__attempt_init");
      try {
        await attemptSignInWithGoogle();
      } catch (error) {
        console.error("The sign-in with Google could not be repeated:", error);
        setFederatedSignInProgress(false);
      }
    }

    const stopAuth = listen("auth", (event) => {
      if (event.event === "signedOut") return endSession();
      if (event.event === "signIn") sessionStorage.removeItem(repeatedKey);
      // Loads the page again after a sign-in with Google. When somebody's screens are kept here, `followTabs` handles
      // the return.
      if (event.event === "signIn" && event.username.startsWith("google_") && !isPersonAway()) location.reload();
      if (event.event !== "signIn_failure") return;
      if (event.message.includes("invalid_grant")) return void repeatSignIn();
      setFederatedSignInProgress(false);
      signInReason(explain(event.message));
    });
    const stopStatus = listen("datastore", ({ active }) => isConnectedToCloud(active));
    const onStorage = (event: StorageEvent) => followTabs(event);
    addEventListener("storage", onStorage);
    return () => {
      removeEventListener("storage", onStorage);
      stopAuth();
      stopStatus();
    };
  }, [attemptSignInWithGoogle, setFederatedSignInProgress]);
}
