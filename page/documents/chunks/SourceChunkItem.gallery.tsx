import { SourceChunkItem } from "./SourceChunkItem";

const text =
  "Goods can be returned within 30 days. The refund leaves us five working days after the parcel has arrived.";

export const Chunk = () => (
  <SourceChunkItem
    id="r1"
    chunk_id="c1"
    title="Returns"
    raw_text={text}
    selectedSources={[{ id: "c1", scoring: 0.8734 }]}
  />
);
export const LongTitle = () => (
  <SourceChunkItem id="r1" chunk_id="c1" title={text} raw_text={text} selectedSources={[{ id: "c1", scoring: 0.5 }]} />
);
export const Removed = () => <SourceChunkItem selectedSources={[]} />;
