import { observableValue } from "@kit/foundation/ObservableValue";
import type { UserType } from "@page/data/model/enumerations";
import type { AppConfig, SubscriptionBaseConfig } from "@page/data/model/workspaces";
import { layoutSizes } from "./layoutSizes";

/*
 * Facts about the page as a whole that must not wait for the store. Read one with `showSideMenu()`, write it with
 * `showSideMenu(true)`, and follow it in a view with `useObservable(showSideMenu)`. A record is replaced, never changed.
 * `isDesktopShell` and `displayedToasties` are the kit's.
 */

const isWiderThanMenuLimit = window.innerWidth > layoutSizes.screenResponsiveWidth;

export const showSideMenu = observableValue(isWiderThanMenuLimit);
/** The user has opened or closed the side menu by hand, so the window's width no longer decides. */
export const forcedClosed = observableValue(false);
export const pinnedSideMenu = observableValue(false);

/** A model server on this machine answers. */
export const isOllamaRunning = observableValue(false);
export const oLlamaModelLoaded = observableValue<string | undefined>(undefined);

/** The id of the signed-in user's `User` record. */
export const currentUserId = observableValue<string | null>(null);
export const isSSO = observableValue(false);
/** The role in the active workspace. Null while it is not known: rights are then the least. */
export const userType = observableValue<UserType | null>(null);

export interface WorkspacePath {
  workspaceid: string | null | undefined;
  path: string | null;
}
/** Where "Back" leads from the pages outside every workspace. Null after that workspace was deleted. */
export const lastPathInWorkspace = observableValue<WorkspacePath | null>({ workspaceid: null, path: null });

export const isConnectedToCloud = observableValue(true);

export interface ReservedConfigs {
  workspaceBaseConfigs?: SubscriptionBaseConfig[];
}
/** What new workspaces can start with. */
export const reservedConfigs = observableValue<ReservedConfigs | null>(null);

/** The program's folder, known inside the desktop shell only. */
export const desktopAppPath = observableValue("");
/** A workspace is being made or was a moment ago. */
export const wasWorkspaceJustCreated = observableValue(false);

/** The platform's settings for all its pages. */
export const globalAppConfig = observableValue<Partial<AppConfig>>({});
/** When the members of a workspace were last changed here, in milliseconds. Writing it loads them again. */
export const lastMembersChange = observableValue(Date.now());

export const appDimensions = observableValue({ width: 0, height: 0 });
export const isLargeScreen = observableValue(true);
export const isLargerScreen = observableValue(false);
export const isMobileScreen = observableValue(false);
export const isVeryLargeScreen = observableValue(false);
export const minAppWidth = observableValue(365);
