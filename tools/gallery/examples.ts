import type { ComponentType } from "react";

type Examples = Record<string, ComponentType>;

const files = import.meta.glob<Examples>(["../../kit/**/*.gallery.tsx", "../../page/**/*.gallery.tsx"]);

const nameOf = (file: string) => file.replace("../../", "").replace(".gallery.tsx", "");

/** The paths of all components with examples, such as "kit/buttons/AppButton". */
export const galleryComponents = Object.keys(files).map(nameOf).sort();

export async function loadExamples(component: string): Promise<Examples> {
  return files[`../../${component}.gallery.tsx`]?.() ?? {};
}
