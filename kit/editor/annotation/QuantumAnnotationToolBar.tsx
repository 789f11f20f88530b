import { AppFadeView } from "@kit/foundation/AppFadeView";
import { AppLabelCountIcon } from "@kit/records/AppLabelCountIcon";
import { memo, useMemo } from "react";
import type { Editor } from "slate";
import { useSlateSelector } from "slate-react";
import { Virtualizer } from "virtua";
import type { NERStyle } from "../documentValues";
import { useQuantumEditor } from "../QuantumEditorContext";
import { useOneTabStop } from "../toolbar/useOneTabStop";
import { AnnotationToolBarAddIcon } from "./AnnotationToolBarAddIcon";
import css from "./QuantumAnnotationToolBar.module.css";

export interface QuantumAnnotationToolBarProps {
  handleAnnotation: (label: string) => void;
  isDisabled?: boolean;
  /** Shows the button for new labels before the others. */
  isContextualAdditionEnabled?: boolean;
}

/** A row this long draws only the labels in sight. */
const longRowLength = 50;

/** The labels that can be put on selected words. */
export const QuantumAnnotationToolBar = memo(function QuantumAnnotationToolBar({
  handleAnnotation,
  isDisabled = false,
  isContextualAdditionEnabled = false,
}: QuantumAnnotationToolBarProps) {
  const { NERStyles } = useQuantumEditor();
  const areLabelsOff = useSlateSelector(isInTitle) || isDisabled;
  const bar = useOneTabStop();
  const styles = useMemo(
    () => NERStyles.toSorted((one, other) => (one.label.toLowerCase() < other.label.toLowerCase() ? -1 : 1)),
    [NERStyles],
  );
  if (styles.length === 0 && !isContextualAdditionEnabled) return null;

  const drawLabel = (style: NERStyle) => (
    <div key={style.label} className={css.label}>
      <Label style={style} isOff={areLabelsOff} onPress={handleAnnotation} />
    </div>
  );
  return (
    <AppFadeView className={css.labels} role="toolbar" aria-label="Labels" {...bar}>
      {isContextualAdditionEnabled && <AnnotationToolBarAddIcon />}
      {styles.length < longRowLength ? (
        styles.map(drawLabel)
      ) : (
        <Virtualizer horizontal data={styles} scrollRef={bar.ref}>
          {drawLabel}
        </Virtualizer>
      )}
    </AppFadeView>
  );
});

interface LabelProps {
  style: NERStyle;
  isOff: boolean;
  onPress: (label: string) => void;
}

const Label = ({ style: { label, emoji, icon, backgroundColor, description }, isOff, onPress }: LabelProps) => (
  <AppLabelCountIcon
    isEmoji
    icon={emoji ?? icon ?? ""}
    label={label}
    tooltip={`${label}${description ? `: ${description}` : ""} `}
    isDisabled={isOff}
    backgroundColor={backgroundColor}
    labelStyle={{ fontSize: 32, lineHeight: "36px" }}
    height={36}
    wrapperWidth={100}
    borderWrapperRadius={5}
    paddingWrapper={5}
    fontSize={11}
    descriptionLabelColor="var(--white)"
    descriptionLabelStyle={{ maxWidth: 90, marginTop: 0, fontWeight: 600, lineHeight: "15px" }}
    onPress={(_, event) => {
      // The words stay selected.
      event.preventDefault();
      if (!isOff) onPress(label);
    }}
  />
);

const isInTitle = ({ selection, children }: Editor) =>
  children[0]?.type === "title" && (selection?.anchor.path[0] === 0 || selection?.focus.path[0] === 0);
