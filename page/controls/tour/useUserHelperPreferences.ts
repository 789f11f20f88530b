import { type SignedInUser, useUser } from "@page/auth/userContext";
import { readJson } from "@page/data/records";
import { AccountService } from "@page/data/services/AccountService";
import { UserService } from "@page/data/services/UserService";

/** What a tour notes once its step has been passed. */
export type HelperFlag =
  "knowledgeHubVisited" | "chatsTourCompleted" | "knowledgeHubTourCompleted" | "workspaceTourCompleted";

type Flags = { [Flag in HelperFlag]?: boolean };

/** Which tours the user has taken, on whatever device. */
export function useUserHelperPreferences() {
  const { user, updateUser } = useUser();

  /** Fails when the platform cannot be asked for the flags that it holds. */
  async function updateUserHelperPreferences(changedUser: SignedInUser, changes: Flags) {
    const id = changedUser.id ?? "";
    const { data } = await UserService.getUser({ id });
    // Another device may have set flags meanwhile, and the last ones of this page may still be on their way.
    const [stored, held] = [data.getUser, changedUser].map((record) => readJson<Flags>(record?.userHelperPreferences));
    const flags = { ...stored, ...held, ...changes };
    AccountService.updateUser(id, { userHelperPreferences: JSON.stringify(flags) }).catch(() => {
      // The service has logged it. The tour comes back with the next start.
    });
    updateUser((held) => (held.id === id ? { ...held, userHelperPreferences: flags } : held));
  }

  const isUserHelperToBeDisplayed = (key: HelperFlag) => !readJson<Flags>(user.userHelperPreferences)?.[key];

  return { updateUserHelperPreferences, isUserHelperToBeDisplayed };
}
