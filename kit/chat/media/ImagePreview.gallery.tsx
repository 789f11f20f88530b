import { sampleStorage } from "../samples/sampleFiles";
import { ImagePreview } from "./ImagePreview";

export const Picture = () => <ImagePreview path="w1/evening.png" S3downloadUrlRequest={sampleStorage} />;
export const Document = () => (
  <ImagePreview path="w1/halden-2026.pdf" type="document" S3downloadUrlRequest={sampleStorage} />
);
