import { AppProvider } from "@kit/foundation/appState";
import { type SignedInUser, UserProvider, useUser } from "@page/auth/userContext";
import { type AppState, appStateReducer, initialAppState } from "@page/state/AppState";
import { Router } from "@page/state/Routing";
import { type ReactNode, useLayoutEffect } from "react";

interface FrameStageProps {
  user: SignedInUser;
  state: Partial<AppState>;
  children: ReactNode;
}

/** A signed-in user and a filled store, for tests of single screens. */
export const FrameStage = ({ user, state, children }: FrameStageProps) => (
  <AppProvider initialState={{ ...initialAppState, ...state }} appReducer={appStateReducer}>
    <UserProvider>
      <Router>
        <SignIn user={user}>{children}</SignIn>
      </Router>
    </UserProvider>
  </AppProvider>
);

function SignIn({ user, children }: Omit<FrameStageProps, "state">) {
  const { user: signedIn, updateUser } = useUser();
  useLayoutEffect(() => updateUser(user), [user, updateUser]);
  return signedIn.id === user.id && children;
}
