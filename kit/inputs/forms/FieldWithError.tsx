import type { CSSProperties, ReactNode } from "react";
import { AppErrorMessage } from "./AppErrorMessage";
import css from "./FieldWithError.module.css";

/** The unit of the space that a field keeps free below itself for its error. */
export const ERROR_OFFSET = 3;

interface FieldWithErrorProps {
  error?: string;
  errorId: string;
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
  error,
  errorId,
  top,
  left,
  reserve = 0,
  className = css.field,
  style,
  children,
}: FieldWithErrorProps) {
  return (
    <div className={className} style={{ paddingBottom: reserve * ERROR_OFFSET, ...style }}>
      {children}
      {error && <AppErrorMessage id={errorId} message={error} top={top} left={left} />}
    </div>
  );
}
