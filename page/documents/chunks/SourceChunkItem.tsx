import type { SourceReference } from "@kit/chat/ChatMessageMetadata";
import { AppText } from "@kit/text/AppText";
import type { KnowledgeChunk } from "@page/data/services/TrainingDataService";
import type { CSSProperties } from "react";
import css from "./chunks.module.css";

export interface SourceChunkItemProps extends KnowledgeChunk {
  selectedSources: readonly SourceReference[];
  style?: CSSProperties;
}

/** One piece of a document that an answer drew on, with how well it fitted the question. */
export function SourceChunkItem({ id, chunk_id, title, raw_text, selectedSources, style }: SourceChunkItemProps) {
  const scoring = selectedSources.find((source) => String(source.id) === String(chunk_id))?.scoring;
  return (
    <div className={css.chunk} style={style}>
      {id ? (
        <>
          <div className={css.header}>
            <AppText preventTranslation numberOfLines={1} fontWeight="bold" color="var(--primary_text)">
              {title}
            </AppText>
            {chunk_id && scoring && scoring > 0 ? (
              <AppText preventTranslation className={css.accuracy}>
                {`Accuracy - ${(100 * scoring).toFixed(2)}%`}
              </AppText>
            ) : null}
          </div>
          <AppText preventTranslation className={css.text}>
            {raw_text}
          </AppText>
        </>
      ) : (
        <AppText fontWeight="bold" color="var(--orange)">
          Reference has been removed from Knowledge Hub
        </AppText>
      )}
    </div>
  );
}
