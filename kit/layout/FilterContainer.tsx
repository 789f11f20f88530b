import { AppView } from "@kit/foundation/AppView";
import type { ReactNode } from "react";

/** The tinted strip behind a row of filters. */
export const FilterContainer = ({ children }: { children?: ReactNode }) => (
  <AppView style={{ padding: 10, backgroundColor: "var(--softBackgroundColor)" }}>
    <AppView>{children}</AppView>
  </AppView>
);
