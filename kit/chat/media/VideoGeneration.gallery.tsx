import { sampleStorage } from "../samples/sampleFiles";
import { VideoGeneration } from "./VideoGeneration";

export const Video = () => (
  <VideoGeneration _urls={["silent.webm", "sounded.webm"]} S3downloadUrlRequest={sampleStorage} />
);
export const WithoutSound = () => <VideoGeneration _urls={["silent.webm"]} S3downloadUrlRequest={sampleStorage} />;
