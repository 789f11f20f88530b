import { ActionLink } from "@kit/buttons/ActionLink";
import type { QuantumDocument } from "@kit/editor/documentValues";
import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { Assets } from "@kit/foundation/Assets";
import { SmallModal } from "@page/controls/SmallModal";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { appSwitches } from "@page/state/appSettings";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { NewDocumentButton } from "../NewDocumentButton";
import { ShowRequest } from "../optionalParts";
import { OutputLanguageSelector, type OutputLanguageSelectorProps } from "../pickers/OutputLanguageSelector";
import { GeneratorAgentPromptPicker, type GeneratorAgentPromptPickerProps } from "./GeneratorAgentPromptPicker";
import type { GeneratorActions } from "./ParserActionBar";

interface GeneratorOptionsProps {
  document: DocumentEditor;
  actions: GeneratorActions;
  picker: GeneratorAgentPromptPickerProps;
  languages: OutputLanguageSelectorProps;
}

const beginsWithText = ([first]: QuantumDocument) => Boolean(String(first?.children[0]?.text ?? "").trim());

/** The actions and settings for which the bars have no room. */
export function GeneratorOptions({ document, actions, picker, languages }: GeneratorOptionsProps) {
  const canSave = useAppHelpers().isUserContentAdmin();
  const { setOptionsModalOpen, isMainParsingFnDisabled } = actions;
  return (
    <SmallModal
      modalTitle="Options"
      height="auto"
      scrollViewStyle={{ maxHeight: 250 }}
      isModalOpen
      setIsModalOpen={setOptionsModalOpen}
      closeModal={() => setOptionsModalOpen(false)}
    >
      {appSwitches.isShowRequestEnabled && <ShowRequest isInMenu onPress={() => actions.setIsModalOpen(true)} />}
      {actions.isParser ? (
        <>
          <GeneratorAgentPromptPicker {...picker} isInModal />
          <OutputLanguageSelector {...languages} isInModal />
          {canSave && (
            <>
              <ActionLink
                leftIcon={Assets.icons.save}
                isClickable={beginsWithText(actions.eValue) && !actions.hasBrokenOff && !isMainParsingFnDisabled}
                onPress={() => actions.setIsSaveOutputModalOpen(true)}
              >
                Save output
              </ActionLink>
              <ActionLink
                leftIcon={Assets.icons.writer}
                isClickable={beginsWithText(actions.value) && !isMainParsingFnDisabled}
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
