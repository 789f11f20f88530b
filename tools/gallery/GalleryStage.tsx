import { use } from "react";
import { loadExamples } from "./examples";
import css from "./gallery.module.css";
import { readGalleryAddress, toGalleryAddress } from "./galleryAddress";

const loading = loadExamples(readGalleryAddress().component);

export interface GalleryStageProps {
  /** The name of the only example to show. By default all are shown. */
  example?: string;
}

/** Shows the examples of the component that the address names. */
export function GalleryStage({ example }: GalleryStageProps) {
  const examples = Object.entries(use(loading)).filter(([name]) => !example || name === example);
  if (examples.length === 0) return "No such example";
  return examples.map(([name, Example]) => (
    <section key={name} className={css.example} aria-label={name}>
      {!example && (
        <a className={css.exampleName} href={toGalleryAddress({ ...readGalleryAddress(), example: name })}>
          {name}
        </a>
      )}
      <Example />
    </section>
  ));
}
