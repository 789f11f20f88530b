import { Auth } from "@page/session/Auth";
import { getCurrentAuthenticatedUser, getCurrentIdToken, getCurrentSession } from "@page/session/session";
import { useAuth } from "../useAuth";
import { AuthScreen } from "./AuthScreen";
import { MFASetup } from "./MFASetup";
import { MFAVerification } from "./MFAVerification";

export { getCurrentIdToken };

/** The whole sign-in in one object. To load less code, import the files of single parts. */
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
