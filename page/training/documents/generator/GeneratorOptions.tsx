import { ActionLink } from "@kit/buttons/ActionLink";
import type { QuantumDocument } from "@kit/editor/documentValues";
import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { Assets } from "@kit/foundation/Assets";
import { SmallModal } from "@page/controls/SmallModal";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { NewDocumentButton } from "../NewDocumentButton";
import { OutputLanguageSelector, type OutputLanguageSelectorProps } from "../pickers/OutputLanguageSelector";
import { GeneratorAgentPromptPicker, type GeneratorAgentPromptPickerProps } from "./GeneratorAgentPromptPicker";
import type { GeneratorActions } from "./ParserActionBar";

interface GeneratorOptionsProps {
  isOpen: boolean;
  document: DocumentEditor;
  actions: GeneratorActions;
  picker: GeneratorAgentPromptPickerProps;
  languages: OutputLanguageSelectorProps;
}

const hasText = ([first]: QuantumDocument) => Boolean(String(first?.children[0]?.text ?? "").trim());

/** What has no room in the bars. */
export function GeneratorOptions({ isOpen, document, actions, picker, languages }: GeneratorOptionsProps) {
  const canSave = useAppHelpers().isUserContentAdmin();
  const { setOptionsModalOpen, isMainParsingFnDisabled } = actions;
  return (
    <SmallModal
      modalTitle="Options"
      height="auto"
      scrollViewStyle={{ maxHeight: 250 }}
      isModalOpen={isOpen}
      setIsModalOpen={setOptionsModalOpen}
      closeModal={() => setOptionsModalOpen(false)}
    >
      {actions.isParser ? (
        <>
          <GeneratorAgentPromptPicker {...picker} isInModal />
          <OutputLanguageSelector {...languages} isInModal />
          {canSave && (
            <>
              <ActionLink
                leftIcon={Assets.icons.save}
                isClickable={hasText(actions.eValue) && !isMainParsingFnDisabled}
                onPress={() => {
                  setOptionsModalOpen(false);
                  actions.setIsSaveOutputModalOpen(true);
                }}
              >
                Save output
              </ActionLink>
              <ActionLink
                leftIcon={Assets.icons.writer}
                isClickable={hasText(actions.value) && !isMainParsingFnDisabled}
                onPress={actions.savePrompt}
              >
                Save prompt
              </ActionLink>
            </>
          )}
        </>
      ) : (
        <>
          <NewDocumentButton createDocument={document.createDocument} isDisabled={!document.isDirty} isInMenu />
          <SettingsSwitch
            label="Validation data"
            isTicked={document.isValidationData}
            onChange={document.setIsValidationData}
          />
        </>
      )}
    </SmallModal>
  );
}
