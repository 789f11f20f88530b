import { AppSwitch } from "@kit/fields/AppSwitch";
import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { useState } from "react";
import { type RenderElementProps, useReadOnly } from "slate-react";
import type { QuantumElement } from "../../documentValues";
import { MAX_PROMPT_SIZE } from "../../extraction/extractGnTrainingData";
import { QuantumConfig } from "../../library/QuantumConfig";
import type { ElementOptions } from "../Element";
import { type Block, useBlock } from "../useBlock";
import { AttachedPicture } from "./AttachedPicture";
import { DeleteSnippetIcon } from "./DeleteSnippetIcon";
import { SnippetField } from "./SnippetField";
import { headSwitch, SnippetForm } from "./SnippetForm";
import css from "./snippets.module.css";
import { useField } from "./useField";
import { useShowContext } from "./useShowContext";

type EditableVoidGnProps = RenderElementProps &
  Pick<ElementOptions, "workspaceid" | "S3uploadRequest" | "S3downloadUrlRequest">;

const roles = [
  { label: "System", value: "system", colour: "orange" },
  { label: "User", value: "user", colour: "primary" },
  { label: "Assistant", value: "assistant", colour: "purple" },
] as const;
const roleOf = (element: QuantumElement) => element[QuantumConfig.ROLE_PROPERTY];

/** An example of how to answer: a prompt with its completion, a turn of a conversation, or a better and a worse answer. */
export function EditableVoidGn({ attributes, children, element, ...storage }: EditableVoidGnProps) {
  const block = useBlock(element);
  const isTurn = element.is_conversational === true;
  const isPair = isTurn && element[QuantumConfig.IS_DPO_PROPERTY] === true;
  const completion = useField(element, QuantumConfig.COMPLETION_TRAINED_PROPERTY);
  const worseCompletion = useField(element, QuantumConfig.NON_PREFERRED_COMPLETION_TRAINED_PROPERTY);
  const colour = roles.find(({ value }) => value === roleOf(element))?.colour ?? "primary";
  return (
    <SnippetForm attributes={attributes} label="Training example" colour={`var(--${colour})`} anchor={children}>
      {isTurn ? (
        <header className={css.head}>
          <RoleChoice element={element} block={block} isPair={isPair} />
          <span className={css.end}>
            <DeleteSnippetIcon block={block} />
          </span>
        </header>
      ) : (
        <PromptFields element={element} block={block} />
      )}
      <div className={css.outputs}>
        {/* With several fields the labels stay visible: filled ones would look the same without them. */}
        <SnippetField
          {...completion}
          label={isPair ? "Preferred output" : "Message"}
          showTextInputLabel={isPair || !isTurn}
        />
        {isPair && <SnippetField {...worseCompletion} label="Non preferred output" showTextInputLabel />}
      </div>
      <AttachedPicture element={element} block={block} canAttach={roleOf(element) === "user"} {...storage} />
      {element.IS_VALID === false && (
        <AppText preventTranslation fontWeight="bold" color="var(--problem)" className={css.label} role="alert">
          {`Invalid snippet: the context or the message is longer than ${MAX_PROMPT_SIZE} characters. Please shorten it.`}
        </AppText>
      )}
    </SnippetForm>
  );
}

interface SnippetPartProps {
  element: QuantumElement;
  block: Block;
}

/** Who speaks in a turn. For the system's turn and a preference pair this can't be changed. */
function RoleChoice({ element, block, isPair }: SnippetPartProps & { isPair: boolean }) {
  const isReadOnly = useReadOnly();
  const isSystem = element.IS_SYSTEM === true || roleOf(element) === "system";
  return (
    <AppDropDown
      label="Role"
      items={roles.filter(({ value }) => isSystem || value !== "system")}
      selectedValue={isPair ? "assistant" : isSystem ? "system" : (roleOf(element) ?? "user")}
      onValueChange={(role: string) => block.write({ [QuantumConfig.ROLE_PROPERTY]: role })}
      disabled={isSystem || isPair || isReadOnly}
      isElevated={false}
      wrapperContainer={{ width: 150 }}
      dropDownStyle={{ fontWeight: 600 }}
    />
  );
}

/** What a completion answers: the text before it, unless another context is forced. */
function PromptFields({ element, block }: SnippetPartProps) {
  const isReadOnly = useReadOnly();
  const prompt = useField(element, QuantumConfig.PROMPT_PROPERTY);
  const systemPrompt = useField(element, QuantumConfig.SYS_PROMPT_PROPERTY);
  const showContext = useShowContext(block, true);
  const [isForced, setIsForced] = useForcedContext(element);

  function force(isOn: boolean) {
    setIsForced(isOn);
    block.write({ [QuantumConfig.PROMPT_PROPERTY]: "", [QuantumConfig.IS_CONTEXT_FORCED]: isOn });
  }
  return (
    <>
      <header className={css.head}>
        <AppText fontWeight="bold">Completion</AppText>
        <AppText
          isClickable={!isForced}
          color={isForced ? "var(--darkGrey)" : "var(--primary_text)"}
          rightIcon={Assets.icons.info}
          iconSize={14}
          onPress={showContext}
        >
          Context
        </AppText>
        <AppSwitch {...headSwitch} label="Force" isTicked={isForced} onChange={force} disabled={isReadOnly} />
        <span className={css.end}>
          <DeleteSnippetIcon block={block} />
        </span>
      </header>
      {isForced && <SnippetField {...prompt} label="Context override" showTextInputLabel />}
      <SnippetField {...systemPrompt} label="System prompt" showTextInputLabel />
    </>
  );
}

/** At first a context is forced if one was written. Then the switch decides, also when somebody else presses it. */
function useForcedContext(element: QuantumElement) {
  const hasPrompt = Boolean(element[QuantumConfig.PROMPT_PROPERTY]);
  const stored = element[QuantumConfig.IS_CONTEXT_FORCED];
  const [forced, setForced] = useState({ stored, isForced: hasPrompt });
  if (forced.stored !== stored) setForced({ stored, isForced: Boolean(stored ?? hasPrompt) });
  return [forced.isForced, (isForced: boolean) => setForced((held) => ({ ...held, isForced }))] as const;
}
