import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { Redirect } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { GlobalPage, useWholeWindow } from "./GlobalPage";

const toWorkspaces = { "Workspaces selection page": routes.workspaces };

/** Shown for an unknown address. In the desktop shell nobody types addresses, so it leads to the workspaces instead. */
export const PageNotFound = () => (isDesktopShell ? <Redirect to={routes.workspaces} /> : <UnknownAddress />);

function UnknownAddress() {
  useWholeWindow();
  return <GlobalPage icon="accessDenied" mainCaption="The page does not exist" links={toWorkspaces} />;
}

export const AccessDeniedPage = () => (
  <GlobalPage icon="accessDenied" mainCaption="You don't have access to this page" links={toWorkspaces} />
);

/** Screens lead here when they can't go on. */
export const ErrorPage = () => (
  <GlobalPage
    icon="networkError"
    mainCaption="Ops! Something went wrong. Please try again later."
    links={{ "Go back to workspaces": routes.workspaces }}
  />
);

/** Shown in place of every screen when the workspace requires a second factor and the user has none. */
export function MfaRequiredScreen() {
  useWholeWindow();
  return (
    <GlobalPage
      icon="lock"
      mainCaption="MFA required to access this workspace"
      subCaption="Two-factor authentication is required to access this workspace. Please enable MFA in your account settings."
      links={{ "Go to Account Settings": "/profile/profile_settings", "Back to Workspaces": routes.workspaces }}
    />
  );
}
