import { useProblemCount } from "@kit/forms/AppFormSection";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import css from "./AgentFormIndex.module.css";
import type { AgentFormSection } from "./agentFormSections";
import { agentLabels, type SectionId } from "./agentLabels";

type IndexEntry = Pick<AgentFormSection, "id" | "shortTitle" | "icon" | "startsGroup">;

const general: IndexEntry = { id: "general", shortTitle: "General", icon: "agent" };

interface AgentFormIndexProps {
  sections: readonly IndexEntry[];
  current: SectionId;
  onChoose: (id: SectionId) => void;
}

/** The index of the form's sections, with one word for each. A press opens a section and scrolls to it. */
export const AgentFormIndex = ({ sections, current, onChoose }: AgentFormIndexProps) => (
  <nav className={css.index} aria-label="Agent sections">
    {[general, ...sections].map((section) => (
      <Entry
        key={section.id}
        section={section}
        isCurrent={section.id === current}
        onPress={() => onChoose(section.id)}
      />
    ))}
  </nav>
);

function Entry({ section, isCurrent, onPress }: { section: IndexEntry; isCurrent: boolean; onPress: () => void }) {
  const problemCount = useProblemCount(agentLabels[section.id]);
  return (
    <button
      type="button"
      className={css.entry}
      data-group={section.startsGroup}
      aria-current={isCurrent || undefined}
      onClick={onPress}
    >
      <AppIcon icon={Assets.icons[section.icon]} size={14} color="var(--darkGrey)" />
      <AppText className={css.name}>{section.shortTitle}</AppText>
      {problemCount > 0 && (
        <AppText preventTranslation fontWeight="bold" className={css.count}>
          {problemCount}
        </AppText>
      )}
    </button>
  );
}
