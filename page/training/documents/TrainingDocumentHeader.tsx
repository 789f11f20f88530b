import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppIcon } from "@kit/text/AppIcon";
import { DocumentStatusHeader, type DocumentStatusHeaderProps } from "@page/documents/status/DocumentStatusHeader";
import { isLargeScreen, isMobileScreen } from "@page/state/appValues";
import type { CSSProperties, ReactNode } from "react";
import css from "./TrainingDocumentHeader.module.css";

interface DocumentState {
  documentId?: string;
  /** The screen runs an agent on the text that the user has written. The text isn't stored. */
  isParser?: boolean;
  /** A document is about to be made from what the user has written. */
  isTrainerNoDocumentId?: boolean;
  parseInProgress?: boolean;
  storeInProgress?: boolean;
  storeInError?: boolean | null;
  isSaved?: boolean;
}

export interface TrainingDocumentHeaderProps extends DocumentState {
  /** The document is used for testing models, not for training them. */
  isValidationData?: boolean;
  setIsValidationData?: (isValidationData: boolean) => void;
  handleShowTrData?: () => void;
  /** The screen's own controls. */
  children?: ReactNode;
  childrenComponentRelativePosition?: "left" | "right";
  savingNotificationWrapperStyle?: CSSProperties;
}

/** The bar above a training document: the screen's controls, what the document is for, and whether it is saved. */
export function TrainingDocumentHeader({
  isValidationData,
  setIsValidationData,
  handleShowTrData = () => {},
  children,
  childrenComponentRelativePosition = "left",
  savingNotificationWrapperStyle,
  ...state
}: TrainingDocumentHeaderProps) {
  const isLarge = useObservable(isLargeScreen);
  const isMobile = useObservable(isMobileScreen);
  // In a narrow window the buttons need the room that the indicator would reserve.
  const indicator = <DocumentStatusHeader {...stateIndicator(state)} isParser={Boolean(state.isParser && isLarge)} />;
  return (
    <header className={css.header}>
      <div className={css.start} style={savingNotificationWrapperStyle}>
        {isMobile && indicator}
        {childrenComponentRelativePosition === "left" && children}
      </div>
      <div className={css.end}>
        {!state.isParser && isLarge && (
          <>
            <SettingsSwitch
              label="Validation"
              isCompact
              isTicked={Boolean(isValidationData)}
              onChange={(isTicked) => setIsValidationData?.(isTicked)}
            />
            <AppIcon
              icon={Assets.icons.info}
              size={16}
              isClickable
              tooltip="Show training data"
              onPress={handleShowTrData}
            />
          </>
        )}
        {childrenComponentRelativePosition === "right" && children}
        {!isMobile && indicator}
      </div>
    </header>
  );
}

/** Shows the mode of the screen, and whether the open document is saved. */
export function stateIndicator(state: DocumentState): DocumentStatusHeaderProps {
  const { documentId, isParser, parseInProgress } = state;
  if (!documentId && parseInProgress) return { label: "Processing", color: "primary", icon: "save" };
  if (state.isTrainerNoDocumentId) return { label: "Train mode", color: "primary" };
  if (!documentId || isParser) return { label: "Parse mode", color: "mediumGrey" };
  if (state.storeInProgress) return { label: "Saving...", color: "orange", icon: "save" };
  if (!state.isSaved) return { label: "Not saved", color: "red", icon: "save" };
  if (state.storeInError) return { label: "Error while saving", color: "red", icon: "save" };
  return { label: "Saved", color: "green", icon: "save" };
}
