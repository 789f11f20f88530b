import { AppTouchable } from "@kit/foundation/AppTouchable";
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import type { Workspace } from "@page/data/model/workspaces";
import { isLargeScreen, wasWorkspaceJustCreated } from "@page/state/appValues";
import { upperCaseFirstLetter } from "@page/state/letterCase";
import { appHistory } from "@page/state/Routing";
import css from "./SingleWorkspace.module.css";

interface SingleWorkspaceProps {
  workspace: Workspace;
  handleWorkspaceSelection(id: string): void;
}

const quickActions = [
  { icon: "taskAgent", label: "Start Chat", path: "chats" },
  { icon: "notes", label: "Upload Docs", path: "mrc_contents" },
  { icon: "hire", label: "Hire Agents", path: "settings/roles_settings/hire" },
  { icon: "settings", label: "Settings", path: "settings/roles_settings/" },
] as const;

/** Shows a user's only workspace, with links to the things that people do first in it. */
export function SingleWorkspace({ workspace, handleWorkspaceSelection }: SingleWorkspaceProps) {
  const { id, title, users, domain } = workspace;
  const isLarge = useObservable(isLargeScreen);
  const isBeingSetUp = useObservable(wasWorkspaceJustCreated);
  return (
    <div className={css.columns} data-isnarrow={!isLarge || undefined}>
      <AppTouchable className={css.card} isDisabled={isBeingSetUp} onPress={() => handleWorkspaceSelection(id)}>
        <div className={css.header}>
          <AppIcon icon={Assets.icons.workspace} size={40} />
          <div>
            <AppText preventTranslation={!isBeingSetUp} fontWeight="bold" className={css.title}>
              {isBeingSetUp ? "Setting up..." : title}
            </AppText>
            {isBeingSetUp && <AppText color="var(--orange)">Please wait while we configure your workspace</AppText>}
          </div>
        </div>
        <div className={css.statistics}>
          <Statistic icon={Assets.icons.users} value={`${users?.length || 1}`} label="Members" />
          <Statistic
            icon={Assets.icons.domain}
            value={upperCaseFirstLetter(domain || "default")}
            label="Business Type"
          />
        </div>
      </AppTouchable>
      <section className={css.actions}>
        <AppText fontWeight="bold" className={css.actionsTitle}>
          Quick Actions
        </AppText>
        <div className={css.tiles}>
          {quickActions.map(({ icon, label, path }) => (
            <AppTouchable
              key={label}
              className={css.tile}
              isDisabled={isBeingSetUp}
              onPress={() => appHistory.push(`/workspaces/${id}/${path}`)}
            >
              <AppIcon icon={Assets.icons[icon]} size={32} color={isBeingSetUp ? "var(--orange)" : undefined} />
              <AppText color={isBeingSetUp ? "var(--orange)" : undefined}>
                {isBeingSetUp ? "Setting up..." : label}
              </AppText>
            </AppTouchable>
          ))}
        </div>
      </section>
    </div>
  );
}

const Statistic = ({ icon, value, label }: { icon: IconDefinition; value: string; label: string }) => (
  <div className={css.statistic}>
    <AppIcon icon={icon} size={24} />
    <AppText fontWeight="bold">{value}</AppText>
    <AppText color="var(--darkGrey)">{label}</AppText>
  </div>
);
