import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { Redirect } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { GlobalPage, useWholeWindow } from "./GlobalPage";

const toWorkspaces = { "Workspaces selection page": routes.workspaces };

/** Where no screen is. The desktop shell has no address to type a wrong one into, so there nobody reads about it. */
export const PageNotFound = () => (isDesktopShell ? <Redirect to={routes.workspaces} /> : <UnknownAddress />);

function UnknownAddress() {
  useWholeWindow();
  return <GlobalPage icon="accessDenied" mainCaption="The page does not exist" links={toWorkspaces} />;
}

export const AccessDeniedPage = () => (
  <GlobalPage icon="accessDenied" mainCaption="You don't have access to this page" links={toWorkspaces} />
);

/** Where a screen sends the user that cannot go on. */
export const ErrorPage = () => (
  <GlobalPage
    icon="networkError"
    mainCaption="Ops! Something went wrong. Please try again later."
    links={{ "Go back to workspaces": routes.workspaces }}
  />
);

/** In the place of every screen of a workspace that lets in only who signs in with a second factor. */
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
