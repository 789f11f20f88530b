import { AppAvatarList } from "@kit/avatars/AppAvatarList";
import { Assets } from "@kit/foundation/Assets";
import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppLabelCountIcon } from "@kit/records/AppLabelCountIcon";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import { useUser } from "@page/auth/userContext";
import { forcedClosed, isLargeScreen, pinnedSideMenu, showSideMenu } from "@page/state/appValues";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { memo, useState } from "react";
import { SupportChatWidget } from "../support/SupportChatWidget";
import css from "./AppHeader.module.css";
import { UserMenu } from "./UserMenu";
import { useShellPlatform, WindowControls } from "./WindowControls";

/** The top bar. Inside the desktop shell it is also the window's title bar. */
export const AppHeader = memo(function AppHeader({ isInWorkspace }: { isInWorkspace: boolean }) {
  const { user } = useUser();
  const { isUserAdmin } = useAppHelpers();
  const { isWorkspaceCollabReady } = useAppStateManager().state;
  const [isSupportOpen, setIsSupportOpen] = useState(false);

  return (
    <>
      <header className={css.bar}>
        <MenuToggle isInWorkspace={isInWorkspace} />
        {isDesktopShell ? <div className="desktop_titlebar" /> : <WorkspaceTitle isInWorkspace={isInWorkspace} />}
        <div className={css.tools}>
          {isInWorkspace && isUserAdmin() && <ActiveUsers />}
          {isWorkspaceCollabReady === false && (
            <AppIcon icon={Assets.icons.networkError} size={16} color="var(--orange)" tooltip="No network" />
          )}
          <HoverTooltip text="Ask Velquora">
            <button
              type="button"
              className={css.supportToggle}
              aria-label="Ask Velquora"
              aria-pressed={isSupportOpen}
              onClick={() => setIsSupportOpen(!isSupportOpen)}
            >
              <AppIcon icon={Assets.icons.question_icon} size={15} />
            </button>
          </HoverTooltip>
          {isInWorkspace && isUserAdmin() && <MembersShortcut />}
          <HoverTooltip text="Account" placement="left" alignOffset={30}>
            <UserMenu user={user} />
          </HoverTooltip>
        </div>
        <WindowControls />
      </header>
      {isSupportOpen && <SupportChatWidget />}
    </>
  );
});

function MenuToggle({ isInWorkspace }: { isInWorkspace: boolean }) {
  const isOpen = useObservable(showSideMenu);
  const platform = useShellPlatform();
  if (isOpen && !isDesktopShell) return null;
  // When the side menu is closed, the system's window buttons are at the left end of the bar.
  const marginLeft = platform === "darwin" && !isOpen ? (isInWorkspace ? 65 : 80) : 0;

  function toggle() {
    showSideMenu(!isOpen);
    forcedClosed(!forcedClosed());
    pinnedSideMenu(false);
  }
  return (
    <AppIcon
      icon={Assets.icons.menu}
      size={16}
      isClickable
      tooltip={isOpen ? "Close the menu" : "Open the menu"}
      onPress={toggle}
      wrapperStyle={{ width: 30, height: 24, marginLeft }}
    />
  );
}

function WorkspaceTitle({ isInWorkspace }: { isInWorkspace: boolean }) {
  const { workspaces = [] } = useAppStateManager().state;
  const { getActiveWorkspace, returnCleanedWorkspaces } = useAppHelpers();
  const isLarge = useObservable(isLargeScreen);
  if (!isInWorkspace || !isLarge) return null;
  return (
    <AppText preventTranslation fontWeight="800" numberOfLines={1} className={css.title}>
      {(getActiveWorkspace() ?? returnCleanedWorkspaces(workspaces)[0])?.title}
    </AppText>
  );
}

const ActiveUsers = () => (
  <HoverTooltip text={useTranslate()("usersActiveWorkspaceCaption")} anchorStyle={{ flexShrink: 1, minWidth: 0 }}>
    <AppAvatarList
      namesList={useAppStateManager().state.activeWorkspaceUsers}
      labelProperty="username"
      avatarSize={20}
      wrapperStyle={{ gap: 3, marginRight: 10, overflow: "hidden" }}
    />
  </HoverTooltip>
);

function MembersShortcut() {
  const { activeWorkspaceID } = useAppStateManager().state;
  return (
    <HoverTooltip text="Workspace Users">
      <AppLabelCountIcon
        icon={Assets.icons.usersSettings}
        size={18}
        color="var(--primary)"
        label="wk_users"
        accessibilityLabel="Workspace Users"
        isDescriptionVisible={false}
        onPress={() => appHistory.push(`/workspaces/${activeWorkspaceID}/admin/users`)}
      />
    </HoverTooltip>
  );
}
