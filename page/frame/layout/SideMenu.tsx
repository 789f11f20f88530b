import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { useObservable } from "@kit/foundation/ObservableValue";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { lastPathInWorkspace, showSideMenu, userType } from "@page/state/appValues";
import { appHistory, useLocation, useRouteMatch } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRouteState } from "@page/state/useRouteState";
import { memo } from "react";
import { MenuButton, MenuItem } from "./MenuItem";
import mark from "./mark.svg";
import { SideBar } from "./SideBar";
import css from "./SideMenu.module.css";
import { WorkspaceMenu } from "./WorkspaceMenu";

interface SideMenuProps {
  isInWorkspace: boolean;
  handleSignOut(): void;
}

/** The links to all screens that the user may open. */
export const SideMenu = memo(function SideMenu({ isInWorkspace, handleSignOut }: SideMenuProps) {
  const routeState = useRouteState();
  const isOpen = useObservable(showSideMenu);
  const role = useObservable(userType);
  const isAtProfile = !!useRouteMatch(routes.profile);
  const logout = <MenuButton icon="signOut" label="Logout" onPress={handleSignOut} />;

  return (
    <SideBar showMenu={isOpen}>
      <div className={css.top} data-shell={isDesktopShell || undefined}>
        {!isDesktopShell && (
          <button type="button" className={css.logo} onClick={() => appHistory.push(routes.workspaces)}>
            <img src={mark} alt="Velquora" />
          </button>
        )}
      </div>
      <div className={css.body}>
        {isInWorkspace && (
          <div className={css.screens}>
            {role ? <WorkspaceMenu routeState={routeState} /> : <LoadingOverlay caption="" style={loaderStyle} />}
          </div>
        )}
        <div className={css.lowerGroup}>
          <MenuItem icon="workspace" label="Workspaces" to={routes.workspaces} accessibilityLabel="WorkspacesRoute" />
          <MenuItem
            icon="account"
            label="Profile"
            to={routeState.lastProfileTabOpened || "/profile/profile_settings"}
            current={isAtProfile}
            accessibilityLabel="ProfileRoute"
          />
          {!isInWorkspace && <BackItem />}
          {isInWorkspace && logout}
        </div>
        {!isInWorkspace && logout}
      </div>
    </SideBar>
  );
});

const loaderStyle = { backgroundColor: "transparent" };

/** The link back to the last workspace, to the address where the user was. */
function BackItem() {
  const { activeWorkspaceID } = useAppStateManager().state;
  const last = useObservable(lastPathInWorkspace);
  const isRefused = useLocation() === routes.accessDenied;
  if (!activeWorkspaceID || !last || isRefused) return null;
  return <MenuButton icon="back_icon" label="Back" onPress={() => last.path && appHistory.push(last.path)} />;
}
