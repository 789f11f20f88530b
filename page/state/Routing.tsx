import type { ReactNode } from "react";
import { Redirect as BaseRedirect, Router as BaseRouter } from "wouter";
import { type navigate, usePathname } from "wouter/use-browser-location";
import { appHistory } from "./appHistory";
import { matchPath, parsePattern } from "./matchPath";

/*
 * Everything that screens use of the router. A pattern must match the whole address, which may end with a "/". Screens
 * read the address's parameters with `useParams` or `useRouteState`.
 */

export { Link, Route, Switch, useParams } from "wouter";
export { appHistory } from "./appHistory";
export { buildPath, matchPath, type RouteMatch } from "./matchPath";

export const useHistory = () => appHistory;

const go: typeof navigate = (address, options) => appHistory[options?.replace ? "replace" : "push"](String(address));
const useAddress = (): [string, typeof navigate] => [usePathname(), go];

export const Router = ({ children }: { children: ReactNode }) => (
  <BaseRouter hook={useAddress} parser={parsePattern}>
    {children}
  </BaseRouter>
);

/** Takes the place of the current address in the history. */
export const Redirect = ({ to }: { to: string }) => <BaseRedirect to={to} replace />;

/** The path of the current address. */
export const useLocation = () => usePathname();

/** How the current address matches a pattern, or null. */
export const useRouteMatch = (pattern: string) => matchPath(usePathname(), pattern);
