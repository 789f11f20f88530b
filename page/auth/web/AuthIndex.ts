import { Auth } from "@page/session/Auth";
import { getCurrentAuthenticatedUser, getCurrentIdToken, getCurrentSession } from "@page/session/session";
import { useAuth } from "../useAuth";
import { AuthScreen } from "./AuthScreen";
import { MFASetup } from "./MFASetup";
import { MFAVerification } from "./MFAVerification";

export { getCurrentIdToken };

/** All of the sign-in at once. Whoever needs only the session or one screen imports its own file, which is smaller. */
export default {
  AppAuthScreen: AuthScreen,
  useAuth,
  Auth,
  getCurrentSession,
  getCurrentIdToken,
  getCurrentAuthenticatedUser,
  MFASetup,
  MFAVerification,
};
