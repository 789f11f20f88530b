import { observableValue } from "@kit/foundation/ObservableValue";
import type { UserType } from "@page/data/model/enumerations";
import type { AppConfig, SubscriptionBaseConfig } from "@page/data/model/workspaces";
import { layoutSizes } from "./layoutSizes";

/*
 * Values about the page as a whole, which can also be used outside the store. Read one with `showSideMenu()`, set it
 * with `showSideMenu(true)`, and follow it in a view with `useObservable(showSideMenu)`. To change a value that is an
 * object, set a new object. Two more values, `isDesktopShell` and `displayedToasties`, are in the kit.
 */

const isWiderThanMenuLimit = window.innerWidth > layoutSizes.screenResponsiveWidth;

export const showSideMenu = observableValue(isWiderThanMenuLimit);
/** The user has opened or closed the side menu by hand, so the window's width no longer decides. */
export const forcedClosed = observableValue(false);
export const pinnedSideMenu = observableValue(false);

/** Whether a model server answers on this machine. */
export const isOllamaRunning = observableValue(false);
export const oLlamaModelLoaded = observableValue<string | undefined>(undefined);

/** The id of the signed-in user's `User` record. */
export const currentUserId = observableValue<string | null>(null);
export const isSSO = observableValue(false);
/** The user's role in the active workspace. While it is null, it is not known, and the user has the fewest rights. */
export const userType = observableValue<UserType | null>(null);

export interface WorkspacePath {
  workspaceid: string | null | undefined;
  path: string | null;
}
/** Where "Back" leads from the pages outside every workspace. It is null after the workspace was deleted. */
export const lastPathInWorkspace = observableValue<WorkspacePath | null>({ workspaceid: null, path: null });

export const isConnectedToCloud = observableValue(true);

export interface ReservedConfigs {
  workspaceBaseConfigs?: SubscriptionBaseConfig[];
}
/** What new workspaces can start with. */
export const reservedConfigs = observableValue<ReservedConfigs | null>(null);

/** The program's folder. Only the desktop shell knows it. */
export const desktopAppPath = observableValue("");
/** Whether a workspace is being made, or was made a moment ago. */
export const wasWorkspaceJustCreated = observableValue(false);

/** The platform's settings for all pages. */
export const globalAppConfig = observableValue<Partial<AppConfig>>({});
/** When this page last changed the members of a workspace, in milliseconds. Setting it loads the members again. */
export const lastMembersChange = observableValue(Date.now());

export const appDimensions = observableValue({ width: 0, height: 0 });
export const isLargeScreen = observableValue(true);
export const isLargerScreen = observableValue(false);
export const isMobileScreen = observableValue(false);
export const isVeryLargeScreen = observableValue(false);
export const minAppWidth = observableValue(365);
