import { AppText, type AppTextProps } from "@kit/text/AppText";
import { type ReactNode, useEffect, useRef } from "react";
import css from "./AuthColumn.module.css";

/** The column that holds a form of the sign-in and the texts around it. */
export function AuthColumn({ children }: { children: ReactNode }) {
  const column = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // What was pressed has gone with the view before, and the keyboard's place with it.
    const firstPlace = column.current?.querySelector("input") ?? column.current;
    firstPlace?.focus({ preventScroll: true });
  }, []);
  return (
    <div ref={column} className={css.column} tabIndex={-1}>
      {children}
    </div>
  );
}

/** A text that can be pressed while no request runs. */
export const AuthLink = ({ isDisabled, ...props }: AppTextProps & { isDisabled?: boolean }) => (
  <AppText
    preventTranslation
    fontWeight="bold"
    color="var(--primary_text)"
    isClickable={!isDisabled}
    isHoverable={!isDisabled}
    // Only the text itself takes presses.
    wrapperStyle={{ alignSelf: "center" }}
    clickableViewWrapperStyle={{ alignSelf: "center" }}
    {...props}
  />
);

/** Texts that belong together. */
export const AuthLines = ({ children }: { children: ReactNode }) => <div className={css.lines}>{children}</div>;

interface HereLineProps {
  /** What follows "Please click here". */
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
