import { AppText, type AppTextProps } from "@kit/text/AppText";
import { type ReactNode, useEffect, useRef } from "react";
import css from "./AuthColumn.module.css";

/** The column that holds a form of the sign-in and the texts around it. */
export function AuthColumn({ children }: { children: ReactNode }) {
  const column = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // The focused element has disappeared with the previous view, so this view takes the focus.
    const firstPlace = column.current?.querySelector("input") ?? column.current;
    firstPlace?.focus({ preventScroll: true });
  }, []);
  return (
    <div ref={column} className={css.column} tabIndex={-1}>
      {children}
    </div>
  );
}

/** A text that works like a link. It is disabled while a request runs. */
export const AuthLink = ({ isDisabled, ...props }: AppTextProps & { isDisabled?: boolean }) => (
  <AppText
    preventTranslation
    fontWeight="bold"
    color="var(--primary_text)"
    isClickable={!isDisabled}
    isHoverable={!isDisabled}
    // Limits the pressable area to the text itself.
    wrapperStyle={{ alignSelf: "center" }}
    clickableViewWrapperStyle={{ alignSelf: "center" }}
    {...props}
  />
);

/** A group of texts that belong together. */
export const AuthLines = ({ children }: { children: ReactNode }) => <div className={css.lines}>{children}</div>;

interface HereLineProps {
  /** The text after "Please click here". */
  end: string;
  onPress(): void;
  isDisabled?: boolean;
}

export const HereLine = ({ end, onPress, isDisabled }: HereLineProps) => (
  <div className={css.hereLine}>
    <AppText preventTranslation>Please click</AppText>
    <AuthLink onPress={onPress} isDisabled={isDisabled}>
      here
    </AuthLink>
    <AppText preventTranslation>{end}</AppText>
  </div>
);
