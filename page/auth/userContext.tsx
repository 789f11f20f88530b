import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { keepLocalRecordsOf } from "@page/data/keepLocalRecordsOf";
import type { User } from "@page/data/model/users";
import { Auth } from "@page/session/Auth";
import { isFederated } from "@page/session/isFederated";
import { getCurrentAuthenticatedUser } from "@page/session/session";
import {
  createContext,
  type Dispatch,
  type ReactNode,
  type SetStateAction,
  useCallback,
  useContext,
  useMemo,
  useState,
} from "react";

/** What the sign-in service knows about the user, and the fields of the user's `User` record once that is loaded. */
export interface SignedInUser extends Partial<Omit<User, "userHelperPreferences">> {
  userNickname?: string;
  /** Parsed from the record's JSON text. */
  userHelperPreferences?: Record<string, unknown> | null;
}

interface UserHandle {
  user: SignedInUser;
  /** Whether the user still has to go through the onboarding. Null while this is unknown. */
  isIncognito: boolean | null;
  setIsIncognito(isIncognito: boolean): void;
  /** Replaces the whole user. After waiting for something, pass a function, because it gets the newest value. */
  updateUser: Dispatch<SetStateAction<SignedInUser>>;
  /** Reads what the sign-in service knows about the user. Resolves to false when nobody is signed in. */
  fetchUser(): Promise<boolean>;
}

const UserContext = createContext<UserHandle>({
  user: {},
  isIncognito: null,
  setIsIncognito: () => {},
  updateUser: () => {},
  fetchUser: async () => false,
});

export const useUser = () => useContext(UserContext);

interface UserProviderProps {
  children?: ReactNode;
  /** Called with what the sign-in service knows about the user, or with null when nobody is signed in. */
  onUserSessionAuthenticated?: (source: unknown) => void;
}

export function UserProvider({ children, onUserSessionAuthenticated }: UserProviderProps) {
  const [user, updateUser] = useState<SignedInUser>({ userNickname: "" });
  const [isIncognito, setIsIncognito] = useState<boolean | null>(null);

  const fetchUser = useCallback(async () => {
    const signIn = await (isDesktopShell ? readClaims() : readCloudUser());
    onUserSessionAuthenticated?.(signIn?.source ?? null);
    if (!signIn) {
      console.warn("fetchUser: No authenticated user claims found.");
      return false;
    }
    if (isDesktopShell) console.info("fetchUser: Received claims:");
    if (signIn.values.username) void keepLocalRecordsOf(signIn.values.username);
    // Keeps the record that was loaded for the same person. Without its id and name, open documents would reconnect.
    updateUser((held) => (held.id && held.cognitoUsername === signIn.values.username ? held : signIn.values));
    if (isDesktopShell) console.info("fetchUser: User state updated with claims.");
    return true;
  }, [onUserSessionAuthenticated]);

  const handle = useMemo(
    () => ({ user, isIncognito, setIsIncognito, updateUser, fetchUser }),
    [user, isIncognito, fetchUser],
  );
  return <UserContext value={handle}>{children}</UserContext>;
}

const UserIndex = { useUser, UserProvider };
/** Both exports in one object. */
export default UserIndex;

async function readClaims() {
  const claims = await getCurrentAuthenticatedUser();
  return (
    claims && {
      source: claims,
      values: {
        username: claims.sub,
        user_email: claims.email,
        user_email_verified: claims.email_verified === true,
        user_phone_number: claims.phone_number || null,
        user_phone_number_verified: claims.phone_number_verified === true,
      },
    }
  );
}

async function readCloudUser() {
  const source = await Auth.currentAuthenticatedUser();
  const { username, attributes, signInUserSession } = source;
  const claims = signInUserSession?.idToken.payload;
  const values = isFederated(username)
    ? {
        username: claims?.sub,
        user_email: claims?.email,
        user_email_verified: true,
        user_phone_number: null,
        user_phone_number_verified: false,
      }
    : {
        username,
        user_email: attributes.email,
        user_email_verified: attributes.email_verified,
        user_phone_number: attributes.phone_number,
        user_phone_number_verified: attributes.phone_number_verified,
      };
  return { source, values };
}
