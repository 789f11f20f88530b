import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import type { ReactNode } from "react";
import css from "./RecordSectionFrame.module.css";

interface RecordSectionFrameProps {
  searchBar: ReactNode;
  isLoading: boolean;
  loadingCaption?: string;
  /** The list. */
  children: ReactNode;
}

/** The layout of a section of records: the search bar stays while the list loads. */
export const RecordSectionFrame = ({ searchBar, isLoading, loadingCaption, children }: RecordSectionFrameProps) => (
  <div className={css.section}>
    {searchBar}
    {isLoading ? (
      <div className={css.loading}>
        <LoadingOverlay caption={loadingCaption} />
      </div>
    ) : (
      children
    )}
  </div>
);
