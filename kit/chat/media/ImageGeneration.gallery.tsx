import { useState } from "react";
import { sampleStorage } from "../samples/sampleFiles";
import { ImageGeneration } from "./ImageGeneration";

export const One = () => <ImageGeneration _urls={["one.png"]} S3downloadUrlRequest={sampleStorage} />;
export function Several() {
  const [chosen, setChosen] = useState<string | null>(null);
  return (
    <ImageGeneration
      _urls={["one.png", "the-other.png", "third-of-three.png"]}
      selectedImage={chosen}
      onImageSelected={setChosen}
      S3downloadUrlRequest={sampleStorage}
    />
  );
}
