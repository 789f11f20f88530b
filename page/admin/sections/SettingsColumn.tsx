import { useObservable } from "@kit/foundation/ObservableValue";
import { useSections } from "@page/controls/sections/SectionsContext";
import { isLargeScreen } from "@page/state/appValues";
import type { ReactNode } from "react";
import css from "./section.module.css";

/** The column that holds a section's fields, so that all sections have the same width and position. */
export function SettingsColumn({ children }: { children: ReactNode }) {
  const isLarge = useObservable(isLargeScreen);
  const { marginLeftUnderAppExpander } = useSections();
  return (
    <div className={css.section}>
      <div className={css.column} style={{ width: isLarge ? 450 : 350, marginLeft: marginLeftUnderAppExpander }}>
        {children}
      </div>
    </div>
  );
}
