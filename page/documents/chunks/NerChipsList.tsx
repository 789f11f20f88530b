import { Assets } from "@kit/foundation/Assets";
import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import { TagChip } from "@kit/records/TagChip";
import { AppText } from "@kit/text/AppText";
import type { KnowledgeChunk } from "@page/data/services/TrainingDataService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useState } from "react";
import css from "./chunks.module.css";

export interface NerChipsListProps extends Pick<KnowledgeChunk, "ners" | "chunk_id"> {
  /** How many entities show until the user unfolds the list. */
  maxNerByChunk?: number;
  showHover?: boolean;
}

/** The named entities that were found in a text. */
export function NerChipsList({ ners, chunk_id, maxNerByChunk = 10, showHover = true }: NerChipsListProps) {
  const [isFolded, setIsFolded] = useState(true);
  const entityTypes = useAppHelpers().getWorkspaceEntities("ner");
  const all = ners ?? [];
  const hiddenCount = all.length - maxNerByChunk;

  const emojiOf = (type: string) =>
    entityTypes.find(({ label }) => label?.toLowerCase() === type.toLowerCase())?.emoji || "📋";

  return (
    <div className={css.chips}>
      {all.slice(0, isFolded ? maxNerByChunk : undefined).map(({ type, value }, position) => {
        const key = `${chunk_id} ${position}`;
        const chip = <TagChip key={key} label={`${emojiOf(type)} ${type} - ${value}`} />;
        return showHover ? (
          <HoverTooltip key={key} text={type}>
            {chip}
          </HoverTooltip>
        ) : (
          chip
        );
      })}
      {hiddenCount > 0 && (
        <AppText
          preventTranslation
          isClickable
          onPress={() => setIsFolded(!isFolded)}
          leftIcon={isFolded ? Assets.icons.arrow_down : Assets.icons.arrow_up}
          iconSize={16}
        >
          {isFolded ? `+${hiddenCount} - Show more` : "Show less"}
        </AppText>
      )}
    </div>
  );
}
