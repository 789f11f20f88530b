import { useTranslate } from "@kit/text/translation";
import { isMobileScreen, lastPathInWorkspace, showSideMenu } from "@page/state/appValues";
import { Link } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import type { ReactNode } from "react";
import css from "./SideMenu.module.css";

interface MenuLinkProps {
  to: string;
  /** The link's name, which may differ from its content. */
  label: string;
  isCurrent?: boolean;
  children: ReactNode;
}

/** A link that can't be used while the screen has unsaved changes. */
export function MenuLink({ to, label, isCurrent, children }: MenuLinkProps) {
  const { state } = useAppStateManager();
  const translate = useTranslate();
  const common = {
    className: css.entry,
    "aria-label": translate(label),
    "aria-current": isCurrent ? ("page" as const) : undefined,
    children,
  };
  if (state.changesNotSaved) {
    // biome-ignore lint/a11y/useSemanticElements: an <a> without an address is not announced as a link
    return <span {...common} role="link" aria-disabled tabIndex={0} />;
  }

  function leave() {
    if (isMobileScreen()) showSideMenu(false);
    const isInWorkspace = location.pathname.startsWith("/workspaces/");
    if (isInWorkspace && /^\/(workspaces$|profile)/.test(to)) {
      lastPathInWorkspace({ workspaceid: state.activeWorkspaceID, path: location.pathname });
    }
  }
  return <Link {...common} href={to} onClick={leave} />;
}
