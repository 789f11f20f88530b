import type { EmbeddingConfig } from "@page/data/model/nonModelTypes";
import { ChunkingSettingsForm } from "./ChunkingSettingsForm";

const initialValues: EmbeddingConfig = {
  maxChunkWords: 400,
  maxOverlapSentences: 2,
  chunkingStrategy: "keywords",
  imageExtractionStrategy: "safe",
  minImageWidth: 300,
  minImageHeight: 300,
  aspectRatioMin: 0.5,
  aspectRatioMax: 6,
};

export const Usual = () => <ChunkingSettingsForm initialValues={initialValues} />;
export const TooFewWords = () => <ChunkingSettingsForm initialValues={{ ...initialValues, maxChunkWords: 150 }} />;
