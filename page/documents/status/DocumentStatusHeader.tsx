import { AppDot } from "@kit/foundation/AppDot";
import { Assets } from "@kit/foundation/Assets";
import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import type { IconKey } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import type { ReactNode } from "react";
import css from "./DocumentStatusHeader.module.css";
import { LearningIndicator } from "./LearningIndicator";

export interface DocumentStatusHeaderProps {
  /** Tells whether the last changes are saved. "No document selected" hides the indicators. */
  label?: string;
  /** The name of a theme token, as in "primary". */
  color?: string;
  icon?: IconKey;
  /** Shows a dot in place of the icon. `dotValue` is the completed share, from 0 to 1. */
  isDotVisible?: boolean;
  dotValue?: number;
  /** Reserves 120 pixels for the indicators. */
  isParser?: boolean;
  /** The open document; without one there is no header to edit and nothing to learn. */
  showEditBtn?: boolean | string | number | null;
  isEditEnabled?: boolean;
  setIsEditEnabled?: (isEnabled: boolean) => void;
  /** Reads the stored header again. */
  setLastCancellation?: (timeMs: number) => void;
  /** Requests that the header is stored when the edit mode ends. */
  setIsSaveRequested?: (time: string) => void;
  embeddingStatus?: string | null;
  /** In percent. */
  embeddingProgress?: number | null;
  setShowSourcesModal?: (isShown: boolean) => void;
  fetchEmbeddingsByDocument?: () => void;
  /** Accepted without effect. */
  isProgress?: boolean;
  children?: ReactNode;
}

/**
 * The bar above an open document. It begins and ends the editing of the header, and shows whether the document is saved
 * and how much of it the agents have learnt.
 */
export function DocumentStatusHeader({
  label,
  color,
  icon,
  isDotVisible = false,
  dotValue,
  isParser = true,
  showEditBtn,
  embeddingStatus,
  embeddingProgress,
  setShowSourcesModal,
  fetchEmbeddingsByDocument,
  children,
  ...editing
}: DocumentStatusHeaderProps) {
  const colour = color && `var(--${color})`;
  const hasIndicators = label !== "No document selected";
  return (
    <div className={css.bar} style={{ minWidth: isParser ? 120 : 20 }}>
      {showEditBtn && (
        <>
          {children}
          <EditControls {...editing} />
          <span className={css.separator} />
        </>
      )}
      {hasIndicators &&
        (isDotVisible ? (
          <HoverTooltip text={<AppText>{label}</AppText>}>
            <AppDot dotSize={8} forcedValue={dotValue} dotStyle={{ backgroundColor: colour }} />
          </HoverTooltip>
        ) : (
          <AppIcon icon={icon && Assets.icons[icon]} color={colour} tooltip={label} />
        ))}
      {hasIndicators && showEditBtn && (
        <>
          <span className={css.separator} />
          <LearningIndicator
            status={embeddingStatus}
            percentage={embeddingProgress}
            onOpen={() => {
              setShowSourcesModal?.(true);
              fetchEmbeddingsByDocument?.();
            }}
          />
        </>
      )}
    </div>
  );
}

type EditControlsProps = Pick<
  DocumentStatusHeaderProps,
  "isEditEnabled" | "setIsEditEnabled" | "setLastCancellation" | "setIsSaveRequested"
>;

function EditControls({ isEditEnabled, setIsEditEnabled, setLastCancellation, setIsSaveRequested }: EditControlsProps) {
  function toggle() {
    setIsEditEnabled?.(!isEditEnabled);
    // The request takes effect when the edit mode ends.
    if (!isEditEnabled) setIsSaveRequested?.(String(Date.now()));
  }
  return (
    <>
      {isEditEnabled && (
        <AppText fontWeight="bold" color="var(--orange)" isClickable onPress={() => setLastCancellation?.(Date.now())}>
          Cancel
        </AppText>
      )}
      <AppIcon
        icon={isEditEnabled ? Assets.icons.check : Assets.icons.edit}
        isClickable
        tooltip={isEditEnabled ? "Submit Header" : "Update Header"}
        onPress={toggle}
      />
    </>
  );
}
