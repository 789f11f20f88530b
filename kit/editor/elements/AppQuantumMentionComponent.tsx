import { classNames } from "@kit/foundation/classNames";
import { type RenderElementProps, useFocused, useSelected } from "slate-react";
import { QuantumConfig } from "../library/QuantumConfig";
import css from "./AppQuantumMentionComponent.module.css";

interface AppQuantumMentionComponentProps extends RenderElementProps {
  type: "MENTION" | "TAG";
}

/** A person or a subject that the text names. */
export function AppQuantumMentionComponent({ attributes, children, element, type }: AppQuantumMentionComponentProps) {
  const isSelected = useSelected({ suppressThrow: true });
  const isFocused = useFocused();
  const target = QuantumConfig.META_TARGETS.find(({ id }) => id === type);
  return (
    <span
      {...attributes}
      contentEditable={false}
      className={classNames(css.chip, isSelected && isFocused && css.selected)}
      style={{ backgroundColor: `var(--${target?.backgroundColor})`, color: `var(--${target?.color})` }}
    >
      {`${target?.key ?? ""}${element.character ?? ""}`}
      {children}
    </span>
  );
}
