import { AppAvatarList } from "@kit/avatars/AppAvatarList";
import { AppTextChip } from "@kit/fields/text/AppTextChip";
import { AppSpinner } from "@kit/foundation/AppSpinner";
import { Assets } from "@kit/foundation/Assets";
import { AppMenuOptions } from "@kit/menus/AppMenuOptions";
import type { MenuOption } from "@kit/menus/MenuProvider";
import { AppIcon } from "@kit/text/AppIcon";
import { AppPopup } from "@kit/windows/AppPopup";
import type { CSSProperties, ReactNode } from "react";
import type { RenderElementProps } from "slate-react";
import type { QuantumElement } from "../../documentValues";
import { QuantumConfig } from "../../library/QuantumConfig";
import css from "./AppQuantumAutoNLPBlockView.module.css";
import { EVENT_TYPES, PRIORITY_OPTIONS } from "./autoAnalysisOptions";

interface AppQuantumAutoNLPBlockViewProps {
  attributes?: RenderElementProps["attributes"];
  children?: ReactNode;
  element: QuantumElement;
  style?: CSSProperties;
  readOnly?: boolean;
  optionsData: MenuOption[];
  handleMenuOptionsChanges: (options: MenuOption[]) => void;
  /** Sets a property of the block. */
  handleDataUpdate: (property: string, value: unknown) => void;
}

type Named = { name?: string; user_nickname?: string | null };

/** A line with what was found in it: its kind and state, when it is due, and whose it is. */
export function AppQuantumAutoNLPBlockView({
  attributes,
  children,
  element,
  ...props
}: AppQuantumAutoNLPBlockViewProps) {
  const listOf = (property: string) => (element[property] ?? []) as Named[];
  const isCompleted = element[QuantumConfig.STATUS_PROPERTY] === "completed";
  const dueDate = element[QuantumConfig.DUE_DATE_PROPERTY] as string | undefined;
  const assignees = listOf(QuantumConfig.ASSIGN_PROPERTY);
  const eventType = listOf(QuantumConfig.INTENT_PROPERTY)
    .map((intent) => EVENT_TYPES.find(({ id }) => id === intent?.name))
    .find(Boolean);
  const priority = PRIORITY_OPTIONS.find(({ id }) => id === listOf(QuantumConfig.PRIORITY_OPTION)[0]?.name);
  return (
    <div className={css.row}>
      {eventType && (
        <span contentEditable={false} className={css.part}>
          <AppIcon
            icon={isCompleted ? eventType.icon : eventType.openIcon}
            size={14}
            color={`var(--${isCompleted ? "green" : (priority?.color ?? "grey")})`}
            isClickable={!props.readOnly}
            accessibilityLabel={eventType.label}
            onPress={() => props.handleDataUpdate(QuantumConfig.STATUS_PROPERTY, isCompleted ? "open" : "completed")}
          />
        </span>
      )}
      <p {...attributes} className={css.text} style={props.style}>
        {children}
      </p>
      <span contentEditable={false} className={css.part}>
        {dueDate && dueDate !== "TBD" && (
          <AppTextChip
            label={dueDate.trim()}
            preventTranslation
            backgroundColor="var(--green)"
            borderColor="var(--green)"
            fontColor="var(--white)"
            styleContainer={{ margin: 0, padding: "0 8px" }}
            styleLabel={{ fontSize: "var(--extra_small_font_size)" }}
          />
        )}
        {assignees.length > 0 && (
          <AppAvatarList
            namesList={assignees}
            labelProperty="user_nickname"
            avatarSize={20}
            wrapperStyle={{ gap: 3 }}
          />
        )}
        {element.TEXT_ANALYSIS_IN_PROGRESS === true && (
          <AppSpinner size={18} containerStyle={{ flex: "none", width: 18 }} />
        )}
        {!props.readOnly && (
          <span className={css.options}>
            <AppPopup icon={Assets.icons.option} popupTitle="Options" placement="left" topOffset={-25}>
              <AppMenuOptions
                options={props.optionsData}
                onChange={props.handleMenuOptionsChanges}
                style={{ width: 260 }}
              />
            </AppPopup>
          </span>
        )}
      </span>
    </div>
  );
}
