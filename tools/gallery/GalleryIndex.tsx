import { ThemeMode, useTheme } from "@kit/foundation/theme/theme";
import { useState } from "react";
import { galleryComponents } from "./examples";
import css from "./gallery.module.css";
import { type GalleryAddress, readGalleryAddress, toGalleryAddress } from "./galleryAddress";

const widths = { Phone: "390", Tablet: "820", Laptop: "1280", Full: undefined };

const scrollIntoView = (element: Element | null) => element?.scrollIntoView({ block: "nearest" });

/** The gallery: the list of components, switches for theme and width, and the chosen component's examples. */
export function GalleryIndex() {
  const { setMode } = useTheme();
  const [shown, setShown] = useState<GalleryAddress>(() => {
    const address = readGalleryAddress();
    return { ...address, component: address.component || (galleryComponents[0] ?? "") };
  });

  function show(change: Partial<GalleryAddress>) {
    const next = { ...shown, ...change };
    history.replaceState(null, "", toGalleryAddress(next));
    setShown(next);
    setMode(next.theme);
  }

  return (
    <div className={css.gallery}>
      <nav className={css.components} aria-label="Components">
        {galleryComponents.map((component) => (
          <button
            key={component}
            type="button"
            ref={component === shown.component ? scrollIntoView : undefined}
            aria-current={component === shown.component}
            onClick={() => show({ component })}
          >
            {component.replace("kit/", "")}
          </button>
        ))}
      </nav>
      <header className={css.switches}>
        {Object.values(ThemeMode).map((theme) => (
          <button key={theme} type="button" aria-pressed={theme === shown.theme} onClick={() => show({ theme })}>
            {theme}
          </button>
        ))}
        <span className={css.gap} />
        {Object.entries(widths).map(([name, width]) => (
          <button key={name} type="button" aria-pressed={width === shown.width} onClick={() => show({ width })}>
            {name}
          </button>
        ))}
      </header>
      <iframe
        title={shown.component}
        src={toGalleryAddress({ ...shown, isStage: true })}
        className={css.frame}
        style={{ width: shown.width ? `${shown.width}px` : "100%" }}
      />
    </div>
  );
}
