import { AppErrorMessage } from "@kit/fields/AppErrorMessage";
import type { CSSProperties, ReactNode } from "react";
import type { FormField } from "../formState";
import css from "./FieldWithError.module.css";

/** The unit of the space that a field keeps free below itself for its error. */
export const ERROR_OFFSET = 3;

interface FieldWithErrorProps {
  field: Pick<FormField, "shownError" | "errorId" | "place">;
  /** In place of the field's own error, which shows once the user has been there; null shows none. */
  error?: string | null;
  top?: number;
  left?: number;
  /** How many units are kept free. */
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
