import { AppView } from "@kit/foundation/AppView";
import { AppText } from "@kit/text/AppText";
import { useEffect } from "react";
import { displayedToasties } from "./displayedToasties";
import css from "./ToastMessage.module.css";

const backgrounds: Record<string, string> = {
  success: "var(--green, #10B981)",
  danger: "var(--red, #EF4444)",
  warning: "var(--orange, #F59E0B)",
};

export interface ToastMessageProps {
  type?: string;
  message: string;
  showTitle?: boolean;
}

/** The content of a toast. */
export function ToastMessage({ type = "", message, showTitle = false }: ToastMessageProps) {
  useEffect(() => () => displayedToasties(null), []);
  return (
    <AppView className={css.toast} style={{ backgroundColor: backgrounds[type] ?? "var(--gray, #6B7280)" }}>
      {showTitle && (
        <AppText preventTranslation className={css.title}>
          {type}
        </AppText>
      )}
      <AppText className={css.message}>{message}</AppText>
    </AppView>
  );
}
