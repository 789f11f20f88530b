import { signInReason } from "@page/auth/signInReason";
import { listen } from "@page/session/eventHub";
import { isConnectedToCloud } from "@page/state/appValues";
import { useEffect } from "react";

const repeatedKey = "googleSignInRepeated";

const explain = (message: string) =>
  /access_denied|cancel/i.test(message)
    ? "The sign-in was cancelled."
    : `The sign-in service has refused the sign-in: ${message}`;

/** Follows what the cloud identity client and the network tell. */
export function useCloudEvents(
  attemptSignInWithGoogle: () => Promise<unknown>,
  setFederatedSignInProgress: (isInProgress: boolean) => void,
) {
  useEffect(() => {
    async function repeatSignIn() {
      // Once: a second refusal has another reason than a code that was used already.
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
      if (event.event === "signIn") sessionStorage.removeItem(repeatedKey);
      if (event.event === "signIn" && event.username.startsWith("google_")) location.reload();
      if (event.event !== "signIn_failure") return;
      if (event.message.includes("invalid_grant")) return void repeatSignIn();
      setFederatedSignInProgress(false);
      signInReason(explain(event.message));
    });
    const stopStatus = listen("datastore", ({ active }) => isConnectedToCloud(active));
    return () => {
      stopAuth();
      stopStatus();
    };
  }, [attemptSignInWithGoogle, setFederatedSignInProgress]);
}
