/*
 * Lists the stored chunks of a document in a modal, each with its id, its text and its `ners`. It
 * holds no state: the owner loads the chunks and decides when the window is open, and the value of
 * the result alone selects what is shown.
 */
import { AppText } from "@kit/text/AppText";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { PageModal } from "@page/controls/PageModal";
import { steadyRegion } from "@page/controls/steadyRegion";
import type { KnowledgeChunk } from "@page/data/services/TrainingDataService";
import { NerChipsList } from "@page/documents/chunks/NerChipsList";
import css from "./StoredChunksWindow.module.css";

export interface StoredChunksWindowProps {
  isOpen: boolean;
  /**
   * Serves the modal both as its setter and as its close handler. The owner must set `isOpen` to
   * false in it.
   */
  onClose: () => void;
  /** Undefined while the chunks are being loaded, null when they could not be read. */
  embeddingsByDocumentResult?: KnowledgeChunk[] | null;
}

/** Shows the pieces into which the open document was cut for the agents. */
export const StoredChunksWindow = steadyRegion(function StoredChunksWindow({
  isOpen,
  onClose,
  embeddingsByDocumentResult: chunks,
}: StoredChunksWindowProps) {
  // The cases exclude each other: undefined shows the overlay, null the error and an empty array
  // its own text. The overlay also needs `isOpen`, since the chunks may be undefined while the
  // window is closed.
  return (
    <PageModal isModalOpen={isOpen} setIsModalOpen={onClose} closeModal={onClose} modalTitle="Document chunks">
      {isOpen && chunks === undefined && <LoadingOverlay caption="Loading..." />}
      {chunks === null && <AppText>What the agents have learnt could not be read. Please try again.</AppText>}
      {chunks?.length === 0 && <AppText>No data sources available</AppText>}
      {chunks?.map(({ chunk_id, raw_text, ners }) => (
        <section key={chunk_id} className={css.chunk}>
          <AppText preventTranslation>
            Chunk id: <b>{chunk_id}</b>
          </AppText>
          <AppText preventTranslation className={css.text}>
            {raw_text}
          </AppText>
          <NerChipsList ners={ners} chunk_id={chunk_id} showHover={false} />
        </section>
      ))}
    </PageModal>
  );
});
