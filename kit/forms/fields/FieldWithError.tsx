import { AppErrorMessage } from "@kit/fields/AppErrorMessage";
import type { CSSProperties, ReactNode } from "react";
import type { FormField } from "../formState";
import css from "./FieldWithError.module.css";

/** The unit in which fields reserve space for their error below them. */
export const ERROR_OFFSET = 3;

interface FieldWithErrorProps {
  field: Pick<FormField, "shownError" | "errorId" | "place">;
  /**
   * The error to show. Without it, the field's own error is shown after the user has visited the field; null shows
   * none.
   */
  error?: string | null;
  top?: number;
  left?: number;
  /** The reserved space in units of `ERROR_OFFSET`. */
  reserve?: number;
  className?: string;
  style?: CSSProperties;
  children: ReactNode;
}

/** An input of a form with its error below it. */
export function FieldWithError({
  field,
  error = field.shownError,
  top,
  left,
  reserve = 0,
  className = css.field,
  style,
  children,
}: FieldWithErrorProps) {
  return (
    <div ref={field.place} className={className} style={{ paddingBottom: reserve * ERROR_OFFSET, ...style }}>
      {children}
      {error && <AppErrorMessage id={field.errorId} message={error} top={top} left={left} />}
    </div>
  );
}
