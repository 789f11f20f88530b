import { type SignedInUser, useUser } from "@page/auth/userContext";
import { readJson } from "@page/data/records";
import { AccountService } from "@page/data/services/AccountService";
import { UserService } from "@page/data/services/UserService";

/** The flag that a tour sets once the user has passed its step. */
export type HelperFlag =
  "knowledgeHubVisited" | "chatsTourCompleted" | "knowledgeHubTourCompleted" | "workspaceTourCompleted";

type Flags = { [Flag in HelperFlag]?: boolean };

/** The tours that the user has taken, on any device. */
export function useUserHelperPreferences() {
  const { user, updateUser } = useUser();

  /** Rejects when the platform's present flags can't be read. */
  async function updateUserHelperPreferences(changedUser: SignedInUser, changes: Flags) {
    const id = changedUser.id ?? "";
    const { data } = await UserService.getUser({ id });
    // Another device may have set flags meanwhile, and the last ones that this page has set may not be stored yet.
    const [stored, held] = [data.getUser, changedUser].map((record) => readJson<Flags>(record?.userHelperPreferences));
    const flags = { ...stored, ...held, ...changes };
    AccountService.updateUser(id, { userHelperPreferences: JSON.stringify(flags) }).catch(() => {
      // The service has logged the failure. The tour is shown again at the next start.
    });
    updateUser((held) => (held.id === id ? { ...held, userHelperPreferences: flags } : held));
  }

  const isUserHelperToBeDisplayed = (key: HelperFlag) => !readJson<Flags>(user.userHelperPreferences)?.[key];

  return { updateUserHelperPreferences, isUserHelperToBeDisplayed };
}
