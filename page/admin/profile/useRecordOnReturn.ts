import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { useUser } from "@page/auth/userContext";
import { inTurn } from "@page/data/inTurn";
import { UserService } from "@page/data/services/UserService";
import { useEffect } from "react";

/**
 * Reads the user's record again when the window gets the focus. In the desktop program people set up the second factor
 * in the browser. When they come back, they see the new setting and may enter workspaces that require it.
 */
export function useRecordOnReturn() {
  const { user, updateUser } = useUser();
  const { id } = user;

  useEffect(() => {
    if (!isDesktopShell || !id) return;
    async function readRecord(id: string) {
      const { data } = await UserService.getUser({ id });
      const record = data.getUser;
      if (!record) return;
      updateUser((held) => ({
        ...held,
        ...record,
        cognitoUsername: held.cognitoUsername,
        userHelperPreferences: held.userHelperPreferences,
      }));
    }
    const read = () =>
      void inTurn(id, () => readRecord(id)).catch((error) => console.error("Error reading the user's record:", error));
    addEventListener("focus", read);
    return () => removeEventListener("focus", read);
  }, [id, updateUser]);
}
