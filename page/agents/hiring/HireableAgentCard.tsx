import { Assets } from "@kit/foundation/Assets";
import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import { AppCard, type AppCardProps } from "@kit/records/card/AppCard";
import { TagChip } from "@kit/records/TagChip";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import type { Agent } from "@page/data/model/agents";
import { mapDepartmentWithIcon } from "@page/state/agentKinds";
import css from "./AgentHiringCatalog.module.css";
import { agentSkillBadges, type SkillBadge } from "./agentSkillBadges";
import { departmentName } from "./departmentName";

const look: AppCardProps = {
  cardWidth: 300,
  cardHeight: 260,
  isHoverable: true,
  shadowColor: "transparent",
  style: { margin: 0 },
  rightIconDisplayed: true,
  rightIconSize: 14,
  // The icon is beside the first line, even when the header has several.
  headerContainerStyle: { alignItems: "flex-start" },
  rightIconStyle: { marginTop: 5 },
};

/** The card of an agent that can be hired, with its department and skills. */
export const HireableAgentCard = ({ agent, onPress }: { agent: Agent; onPress: () => void }) => (
  <AppCard
    {...look}
    heading={agent.label ?? ""}
    isHeadingName
    subHeading={agent.department ? departmentName(agent.department) : undefined}
    subHeadingColor="var(--orange)"
    subHeadingIcon={mapDepartmentWithIcon(agent.department, Assets)}
    subHeadingIconSize={15}
    rightIconName={Assets.icons.info}
    rightIconPopupContent={agent.description}
    accessibilityLabel={`agent-card-${agent.id}`}
    onCardPress={onPress}
  >
    <div className={css.skills}>
      {agentSkillBadges(agent).map((badge) => (
        <Skill key={badge.label} {...badge} />
      ))}
    </div>
  </AppCard>
);

const chipLook = {
  iconSize: 12,
  leftIconStyle: undefined,
  styleLabel: { margin: 0, fontSize: "var(--semi_small_font_size)", lineHeight: "20px" },
};

/** A skill of the agent. Only the one for the kind of agent has a background, because seven boxes would hide it. */
function Skill({ label, icon, isMode, others }: SkillBadge) {
  if (isMode) {
    return (
      <div className={css.mode}>
        <TagChip
          {...chipLook}
          label={label}
          leftIcon={icon}
          fontColor="var(--white)"
          backgroundColor="var(--primary)"
          styleContainer={{ width: "fit-content", margin: 0, padding: "2px 10px" }}
        />
      </div>
    );
  }
  const chip = <TagChip {...chipLook} isQuiet label={label} leftIcon={icon} />;
  if (!others) return chip;
  return (
    <HoverTooltip text={others} placement="bottom" numberOfLines={10} style={{ width: 200 }}>
      {chip}
    </HoverTooltip>
  );
}

export const NewAgentCard = ({ onPress }: { onPress: () => void }) => (
  <AppCard
    {...look}
    heading="New Agent"
    rightIconName={Assets.icons.plus}
    rightIconPopupContent="Create a new agent from scratch"
    accessibilityLabel="agent-card-new"
    onCardPress={onPress}
  >
    <div className={css.scratch}>
      <AppIcon icon={Assets.icons.taskAgent} size={50} />
      <AppText fontWeight="bold">Start from scratch</AppText>
    </div>
  </AppCard>
);
