import { sampleStorage } from "../samples/sampleFiles";
import { ThreeDModelViewer } from "./ThreeDModelViewer";

export const Model = () => <ThreeDModelViewer _urls={["cube.gltf"]} S3downloadUrlRequest={sampleStorage} />;
