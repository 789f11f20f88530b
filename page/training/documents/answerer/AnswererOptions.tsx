import { ActionLink } from "@kit/buttons/ActionLink";
import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { Assets } from "@kit/foundation/Assets";
import { SmallModal } from "@page/controls/SmallModal";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { appSwitches } from "@page/state/appSettings";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { NewDocumentButton } from "../NewDocumentButton";
import { ShowRequest } from "../optionalParts";
import { OutputLanguageSelector, type OutputLanguageSelectorProps } from "../pickers/OutputLanguageSelector";
import type { AnswererActions } from "./PromptActionsBar";
import { QuestionModeSwitch, type QuestionModeSwitchProps } from "./QuestionModeSwitch";

interface AnswererOptionsProps {
  document: DocumentEditor;
  actions: AnswererActions;
  picker: QuestionModeSwitchProps;
  languages: OutputLanguageSelectorProps;
  handleShowTrData: () => void;
}

/** The actions and settings for which the bars have no room. */
export function AnswererOptions({ document, actions, picker, languages, ...props }: AnswererOptionsProps) {
  const canSave = useAppHelpers().isUserContentAdmin();
  const hasQuestion = Boolean(String(actions.qValue[0]?.children[0]?.text ?? "").trim());
  return (
    <SmallModal
      modalTitle="Options"
      height="auto"
      scrollViewStyle={{ maxHeight: 250 }}
      isModalOpen
      setIsModalOpen={actions.setOptionsModalOpen}
      closeModal={() => actions.setOptionsModalOpen(false)}
    >
      {appSwitches.isShowRequestEnabled && <ShowRequest isInMenu onPress={() => actions.setIsModalOpen(true)} />}
      {actions.isParser ? (
        <QuestionModeSwitch {...picker} isInModal />
      ) : (
        <>
          <ActionLink leftIcon={Assets.icons.data} onPress={props.handleShowTrData}>
            Training data
          </ActionLink>
          <NewDocumentButton createDocument={document.createDocument} isDisabled={!document.isDirty} isInMenu />
          <SettingsSwitch
            label="Validation data"
            isTicked={document.isValidationData}
            onChange={document.setIsValidationData}
          />
        </>
      )}
      <OutputLanguageSelector {...languages} isInModal />
      {actions.isParser && canSave && (
        <ActionLink
          leftIcon={Assets.icons.save}
          isClickable={hasQuestion && !actions.hasBrokenOff && !actions.isMainParsingFnDisabled}
          onPress={() => actions.setIsSaveOutputModalOpen(true)}
        >
          Save output
        </ActionLink>
      )}
    </SmallModal>
  );
}
