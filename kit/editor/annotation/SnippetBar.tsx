import { Assets } from "@kit/foundation/Assets";
import { AppLabelCountIcon } from "@kit/records/AppLabelCountIcon";
import { memo } from "react";
import type { TrainingContentType } from "../AppQuantumEditorProps";
import type { SnippetKind } from "../behaviour/insertConversationSnippet";
import css from "./SnippetBar.module.css";

const { icons } = Assets;

const buttons = [
  {
    kind: "system",
    label: "ADD SYS",
    icon: icons.trainAI,
    color: "var(--orange)",
    tooltip: "Add the system prompt to the conversation",
  },
  {
    kind: "user",
    label: "ADD TURN",
    icon: icons.plus,
    color: "var(--primary)",
    tooltip: "Add a turn to the conversation",
  },
  {
    kind: "preference",
    label: "ADD DPO",
    icon: icons.preference,
    color: "var(--purple)",
    tooltip: "Add the preference optimisation snippet",
  },
] as const;

interface SnippetBarProps {
  trainingContentType: TrainingContentType;
  onInsert: (kind: SnippetKind) => void;
}

/** Adds training examples to the document. */
export const SnippetBar = memo(function SnippetBar({ trainingContentType, onInsert }: SnippetBarProps) {
  return (
    <div className={css.bar}>
      {buttons
        .filter(({ kind }) => kind !== "preference" || trainingContentType === "gn")
        .map(({ kind, ...button }) => (
          <AppLabelCountIcon
            key={kind}
            {...button}
            activeColor={button.color}
            width={48}
            height={40}
            borderRadius={5}
            fontSize={11}
            descriptionLabelColor="var(--font_color)"
            descriptionLabelStyle={{ maxWidth: "none", marginTop: -5 }}
            onPress={(_, event) => {
              // The text keeps its selection: the snippet belongs there.
              event.preventDefault();
              onInsert(kind);
            }}
          />
        ))}
    </div>
  );
});
