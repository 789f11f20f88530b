import { useTheme } from "@kit/foundation/theme/theme";
import { changeLanguage } from "@kit/text/translation";
import { type SignedInUser, useUser } from "@page/auth/userContext";
import type { User } from "@page/data/model/users";
import { readJson, withoutDeleted } from "@page/data/records";
import { UserService } from "@page/data/services/UserService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { useCallback, useEffect, useState } from "react";
import { useWorkspaces } from "./useWorkspaces";

/** Loads the user's record, applies the settings in it, and loads the user's workspaces. */
export function useUserRecord(authUserSub: string | null, isLocalDBReady: boolean) {
  const { user, fetchUser, updateUser, setIsIncognito } = useUser();
  const { setMode } = useTheme();
  const [progress, setProgress] = useState<"loading" | "nameless" | "failing" | "loaded">("loading");
  const [recordId, setRecordId] = useState<string>();
  useWorkspaces(recordId);

  const reportFailure = useCallback((error: unknown) => {
    console.error("Error loading the user's record:", error);
    setProgress("failing");
  }, []);

  useEffect(() => readUntilKnown(() => readSignIn(fetchUser), nothing, reportFailure), [fetchUser, reportFailure]);

  const hasEmail = !!user.user_email;
  const isNameless = !!user.username && !hasEmail;
  useEffect(() => {
    if (isNameless) setProgress("nameless");
  }, [isNameless]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the record is applied once for each sign-in
  useEffect(() => {
    if (!hasEmail || !isLocalDBReady || !authUserSub) return;

    function apply(record?: User) {
      setIsIncognito(!record?.isOnboarded);
      if (!record) return;
      updateUser((held) => withRecord(held, record, authUserSub as string));
      setMode(record.theme);
      changeLanguage(record.language);
      setRecordId(record.id);
      setProgress("loaded");
    }

    return readUntilKnown(
      async () => withoutDeleted((await UserService.getUserByOwner(authUserSub)).data.usersByOwner.items)[0],
      apply,
      reportFailure,
    );
  }, [hasEmail, isLocalDBReady, authUserSub]);

  return progress;
}

const nothing = () => {};

async function readSignIn(fetchUser: () => Promise<boolean>) {
  if (await fetchUser()) return;
  // An expired session doesn't name its user. Asking for the token renews it.
  await globalThis.desktopBridge?.getAccessToken();
  throw new Error("The session names no user");
}

const withRecord = (held: SignedInUser, record: User, subject: string): SignedInUser => ({
  ...held,
  ...record,
  cognitoUsername: subject,
  userHelperPreferences: readJson(record.userHelperPreferences),
});
