import "@fontsource-variable/inter";
import "@kit/foundation/theme/ground.css";
import { placeDrawings } from "@kit/foundation/icons/placeDrawings";
import { ThemeManager, type ThemeMode } from "@kit/foundation/theme/theme";
import { registerPageTexts } from "@page/state/texts/registerPageTexts";
import { createRoot } from "react-dom/client";
import { GalleryIndex } from "./GalleryIndex";
import { GalleryStage } from "./GalleryStage";
import { readGalleryAddress } from "./galleryAddress";

registerPageTexts();
void placeDrawings();

const { example, theme, isStage } = readGalleryAddress();

createRoot(document.getElementById("root") as HTMLElement).render(
  <ThemeManager defaultColor={theme as ThemeMode}>
    {isStage ? <GalleryStage example={example} /> : <GalleryIndex />}
  </ThemeManager>,
);
