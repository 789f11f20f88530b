import { AppFadeView } from "@kit/foundation/AppFadeView";
import { compareLabels } from "@kit/foundation/compareNames";
import { AppLabelCountIcon } from "@kit/records/AppLabelCountIcon";
import { memo } from "react";
import type { Editor } from "slate";
import { useSlateSelector } from "slate-react";
import { useQuantumEditor } from "../QuantumEditorContext";
import { AnnotationToolBarAddIcon } from "./AnnotationToolBarAddIcon";
import css from "./QuantumAnnotationToolBar.module.css";

export interface QuantumAnnotationToolBarProps {
  handleAnnotation: (label: string) => void;
  isDisabled?: boolean;
  /** Shows the button for new labels before the others. */
  isContextualAdditionEnabled?: boolean;
}

/** The labels that can be put on selected words. */
export const QuantumAnnotationToolBar = memo(function QuantumAnnotationToolBar({
  handleAnnotation,
  isDisabled = false,
  isContextualAdditionEnabled = false,
}: QuantumAnnotationToolBarProps) {
  const { NERStyles } = useQuantumEditor();
  const areLabelsOff = useSlateSelector(isInTitle) || isDisabled;
  if (NERStyles.length === 0 && !isContextualAdditionEnabled) return null;

  return (
    <AppFadeView className={css.labels}>
      {isContextualAdditionEnabled && <AnnotationToolBarAddIcon />}
      {NERStyles.toSorted((first, second) => compareLabels(first.label.toLowerCase(), second.label.toLowerCase())).map(
        ({ label, emoji, icon, backgroundColor, description }) => (
          <AppLabelCountIcon
            key={label}
            isEmoji
            icon={emoji ?? icon ?? ""}
            label={label}
            tooltip={`${label}${description ? `: ${description}` : ""} `}
            isDisabled={areLabelsOff}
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
              if (!areLabelsOff) handleAnnotation(label);
            }}
          />
        ),
      )}
    </AppFadeView>
  );
});

const isInTitle = ({ selection, children }: Editor) =>
  children[0]?.type === "title" && (selection?.anchor.path[0] === 0 || selection?.focus.path[0] === 0);
