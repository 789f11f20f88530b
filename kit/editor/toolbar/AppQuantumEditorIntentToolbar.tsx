import { Assets } from "@kit/foundation/Assets";
import { AppMenuOptions } from "@kit/menus/AppMenuOptions";
import { AppLabelCountIcon } from "@kit/records/AppLabelCountIcon";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { AppPopup } from "@kit/windows/AppPopup";
import { AppModal } from "@kit/windows/modal/AppModal";
import { useState } from "react";
import { Node } from "slate";
import type { LoggedUser } from "../AppQuantumEditorProps";
import type { QuantumDocument } from "../documentValues";
import { AppQuantumAutoNLPBlock } from "../elements/analysis/AppQuantumAutoNLPBlock";
import { EVENT_TYPES } from "../elements/analysis/autoAnalysisOptions";
import { QuantumConfig } from "../library/QuantumConfig";
import css from "./AppQuantumEditorIntentToolbar.module.css";
import { ToolButton } from "./ToolButton";

export interface AppQuantumEditorIntentToolbarProps {
  /** The document's blocks. */
  editor: QuantumDocument;
  loggedUser?: LoggedUser;
  isAIEnabled?: boolean;
  setAIEnabled?: (isEnabled: boolean) => void;
}

/** Counts what the analysis has found, and lists it. */
export function AppQuantumEditorIntentToolbar({ editor, ...props }: AppQuantumEditorIntentToolbarProps) {
  const { loggedUser, isAIEnabled, setAIEnabled } = props;
  const [category, setCategory] = useState<(typeof EVENT_TYPES)[number]>(EVENT_TYPES[0]);
  const [isListOpen, setIsListOpen] = useState(false);
  const blocksOf = (id: string) =>
    editor.filter((block) =>
      ((block[QuantumConfig.INTENT_PROPERTY] ?? []) as { name?: string }[]).some((intent) => intent?.name === id),
    );
  const listed = blocksOf(category.id);
  return (
    <div className={css.bar}>
      <ToolButton
        icon={Assets.icons.ai}
        label="Automatic analysis"
        size={20}
        color={isAIEnabled ? "var(--green)" : "var(--red)"}
        aria-pressed={Boolean(isAIEnabled)}
        onPress={() => setAIEnabled?.(!isAIEnabled)}
      />
      {EVENT_TYPES.map((type) => (
        <AppLabelCountIcon
          key={type.id}
          icon={type.icon}
          label={type.label}
          tooltip={type.label}
          count={blocksOf(type.id).length}
          isDescriptionVisible={false}
          onPress={() => {
            setCategory(type);
            setIsListOpen(!isListOpen);
          }}
        />
      ))}
      <AppPopup icon={Assets.icons.option} popupTitle="Options" placement="left">
        <AppMenuOptions options={QuantumConfig.INTENT_TOOLBAR_OPTIONS} style={{ width: 260 }} />
      </AppPopup>
      <AppModal
        isModalVisible={isListOpen}
        closeModal={() => setIsListOpen(false)}
        closesOnEscape
        transparent
        animationType="slide"
        modalTitle={category.label}
        modalWrapperStyle={{ alignItems: "center", justifyContent: "center" }}
        modalStyle={{ minWidth: "min(400px, 100%)", minHeight: 300 }}
      >
        {listed.map((block, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: blocks have no names
          <AppQuantumAutoNLPBlock key={position} element={block} loggedUser={loggedUser}>
            {Node.string(block)}
          </AppQuantumAutoNLPBlock>
        ))}
        {listed.length === 0 && (
          <AppPlaceholderView
            icon={Assets.icons.orbit}
            size={30}
            mainCaption="Nothing to report here"
            subCaption={`Create your first ${category.label} to see results here`}
            wrapperStyle={{ alignSelf: "center", width: 200, height: 200 }}
          />
        )}
      </AppModal>
    </div>
  );
}
