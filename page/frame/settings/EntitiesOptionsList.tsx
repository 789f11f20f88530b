import { Assets } from "@kit/foundation/Assets";
import { AppDefaultOption } from "@kit/menus/AppDefaultOption";
import { AppList } from "@kit/records/AppList";
import { ActionButton } from "@page/controls/ActionButton";
import { useSections } from "@page/controls/sections/SectionsContext";
import type { EntityAI } from "@page/data/model/knowledge";
import css from "./EntitiesOptionsList.module.css";
import { NoEntities } from "./NoEntities";

interface EntitiesOptionsListProps {
  entities: readonly EntityAI[];
  buttonTitle: string;
  /** The section that the button for a new entity opens. */
  createEntitityUID: string;
  /** The section that a press on a row opens. */
  editEntityUID: string;
  showEmoji?: boolean;
  isCreateEnabled?: boolean;
}

/** The workspace's entities of one kind, with a button for a new one. */
export function EntitiesOptionsList({
  entities,
  buttonTitle,
  createEntitityUID,
  editEntityUID,
  showEmoji = false,
  isCreateEnabled = true,
}: EntitiesOptionsListProps) {
  const { setDisplayedView, setDisplayedOption } = useSections();

  function open(section: string, entity?: EntityAI) {
    setDisplayedOption(entity);
    setDisplayedView(section);
  }

  return (
    <div className={css.section}>
      <AppList
        className={css.rows}
        contentContainerStyle={{ padding: 0 }}
        items={entities}
        keyExtractor="id"
        renderItem={({ item: entity }) => {
          const { label, emoji, backgroundColor } = entity;
          const colour = backgroundColor ?? undefined;
          return (
            <AppDefaultOption
              preventTranslation
              isNavigation
              item={showEmoji && emoji ? { emoji, emojiBackgroundColor: colour } : undefined}
              icon={Assets.icons.simpleCircle}
              leftIconColor={colour}
              leftIconStyle={{ borderRadius: "50%", backgroundColor: colour }}
              onPress={() => open(editEntityUID, entity)}
            >
              {label}
            </AppDefaultOption>
          );
        }}
      />
      {entities.length === 0 && <NoEntities />}
      <ActionButton
        title={buttonTitle}
        isDisabled={!isCreateEnabled}
        onPress={() => open(createEntitityUID)}
        wrapperStyle={{ alignSelf: "center" }}
      />
    </div>
  );
}
