import { changeLanguage } from "@kit/text/translation";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { inTurn } from "@page/data/inTurn";
import type { User } from "@page/data/model/users";
import { AccountService } from "@page/data/services/AccountService";
import type { PropertyUpdate } from "@page/data/services/recordOperations";
import { camelCaseToSpaced } from "@page/state/letterCase";
import { useRef } from "react";

type Field = Exclude<keyof User, "userHelperPreferences">;

/** Resolves to whether the value was stored. */
export type UserUpdate = <Name extends Field>(property: Name, value: User[Name]) => Promise<boolean>;

/** Changes fields of the signed-in user's record, one after another, and shows how each change ended. */
export function useUserUpdate(): UserUpdate {
  const { user, updateUser } = useUser();
  const toast = useToast();
  const newest = useRef(user);
  newest.current = user;

  return async (property, value) => {
    const id = user.id ?? "";
    const name = camelCaseToSpaced(property);
    try {
      await inTurn(id, async () => {
        if (newest.current[property] === value) return;
        await AccountService.updateUser(id, [{ property, value } as PropertyUpdate<User>]);
        // Set at once, because the next change may start before this one is drawn.
        newest.current = { ...newest.current, [property]: value };
        updateUser((held) => ({ ...held, [property]: value }));
        if (property === "language") changeLanguage(value as string);
        toast.show(`${name} updated`, { id: `profile ${property}`, type: "success" });
      });
      return true;
    } catch (error) {
      console.error("Error while updating profile", error);
      toast.show(`${name} could not update`, { id: `profile ${property}`, type: "danger" });
      return false;
    }
  };
}
