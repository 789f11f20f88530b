import { Assets } from "@kit/foundation/Assets";
import { AppCard } from "@kit/records/card/AppCard";
import type { CardHeaderProps } from "@kit/records/card/CardHeader";
import { TagChip } from "@kit/records/TagChip";
import { AppText } from "@kit/text/AppText";
import type { Workspace } from "@page/data/model/workspaces";
import { upperCaseFirstLetter } from "@page/state/letterCase";
import css from "./WorkspaceCard.module.css";

interface WorkspaceCardProps {
  workspace: Workspace;
  isOwner: boolean;
  handleWorkspaceSelection(id: string): void;
}

const factColours = { fontColor: "var(--darkGrey)", borderColor: "var(--grey)" };
const ownerColours = { fontColor: "var(--white)", backgroundColor: "var(--primary)" };
const setUpColours = { fontColor: "var(--white)", backgroundColor: "var(--purple)" };

/** The card of a workspace. It can be opened once the platform has set the workspace up. */
export function WorkspaceCard({ workspace, isOwner, handleWorkspaceSelection }: WorkspaceCardProps) {
  const { id, title, users, domain, activeUntil, workspaceToken } = workspace;
  return (
    <AppCard
      heading={title}
      CardHeaderDefault={CardTitle}
      accessibilityLabel={`workspace-card-${id}`}
      cardWidth={300}
      cardHeight={260}
      style={{ margin: 0 }}
      shadowColor="transparent"
      isHoverable
      disabled={!activeUntil}
      onCardPress={() => handleWorkspaceSelection(id)}
    >
      <div className={css.chips}>
        {isOwner && <TagChip label="Owner" leftIcon={Assets.icons.admin} {...ownerColours} />}
        {users && users.length > 1 && (
          <TagChip label={`${users.length} members`} leftIcon={Assets.icons.users} {...factColours} />
        )}
        <TagChip label={upperCaseFirstLetter(domain || "default")} leftIcon={Assets.icons.domain} {...factColours} />
        {!activeUntil && !workspaceToken && <TagChip label="Setting up" showProgressIndicator {...setUpColours} />}
      </div>
    </AppCard>
  );
}

/** The title of the card. It is the user's own text, so it is never translated. */
const CardTitle = ({ heading, headingId }: CardHeaderProps) => (
  <AppText
    id={headingId}
    preventTranslation
    role="heading"
    aria-level={2}
    fontWeight="bold"
    numberOfLines={2}
    className={css.title}
  >
    {heading}
  </AppText>
);
