import { Combobox } from "@base-ui/react/combobox";
import type { BaseUIEvent } from "@base-ui/react/types";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { type KeyboardEvent, useEffect, useEffectEvent, useState } from "react";
import type { AppMultipleSelectInputProps, SelectControlProps, SelectOption } from "./AppMultipleSelectInput";
import css from "./AppMultipleSelectInput.module.css";
import { OptionList, SelectRoot } from "./OptionList";
import { inputAttributes, useTypedText } from "./selectText";

interface SearchSelectProps extends SelectControlProps {
  selected?: SelectOption;
  promiseOptions: AppMultipleSelectInputProps["promiseOptions"];
  onChoose: (option: SelectOption) => void;
}

export default function SearchSelect(props: SearchSelectProps) {
  const { selected, promiseOptions, onChoose, isDisabled, styles } = props;
  const [text, setText] = useTypedText(props);
  // A text that the caller has kept is searched for at once.
  const [isOpen, setIsOpen] = useState(text !== "");
  /** The last results, which stay until the next answer arrives. Undefined before the first answer. */
  const [options, setOptions] = useState<readonly SelectOption[]>();
  const [answeredText, setAnsweredText] = useState("");

  const search = useEffectEvent(
    (typed: string) =>
      new Promise<readonly SelectOption[]>((resolve, reject) => {
        // Some screens answer through the callback, others with a promise.
        Promise.resolve(promiseOptions?.(typed, resolve)).then(
          (found) => found && resolve(found as SelectOption[]),
          reject,
        );
      }),
  );
  useEffect(() => {
    let isLatest = true;
    if (!text) {
      setOptions(undefined);
    } else {
      search(text)
        .catch((error) => {
          console.error("The search failed:", error);
          return [];
        })
        .then((found) => {
          if (!isLatest) return;
          setOptions(found);
          setAnsweredText(text);
        });
    }
    return () => {
      isLatest = false;
    };
  }, [text]);

  function holdEnter(event: BaseUIEvent<KeyboardEvent>) {
    // Until the answer for this text is there, Enter would choose an older result or close the list for good.
    if (event.key === "Enter" && answeredText !== text) event.preventBaseUIHandler();
  }

  const offered = options?.filter((option) => option.value !== selected?.value);
  const hasNothing = offered?.length === 0;
  return (
    <SelectRoot
      items={offered ?? []}
      filter={null}
      value={null}
      onValueChange={(option: SelectOption | null) => option && onChoose(option)}
      inputValue={text}
      onInputValueChange={(typed, { reason }) => {
        // When an option is chosen, its name must not replace the typed text.
        if (reason === "input-change") setText(typed);
      }}
      open={isOpen && !hasNothing}
      onOpenChange={setIsOpen}
      disabled={isDisabled}
    >
      <Combobox.InputGroup className={css.control} style={styles?.control}>
        {selected && !text && <span className={css.chipText}>{selected.label}</span>}
        <Combobox.Input
          {...inputAttributes(props)}
          className={css.input}
          onKeyDown={holdEnter}
          placeholder={selected ? undefined : props.placeholder}
        />
        <AppIcon icon={Assets.icons.search} color="var(--font_color)" />
      </Combobox.InputGroup>
      {text && !hasNothing && <OptionList emptyText="Loading..." style={styles?.menu} />}
      {/* In a line of its own, because a list would cover the text below, which may explain why nothing was found. */}
      <div role="status">{text && hasNothing && <AppText className={css.nothing}>No options available</AppText>}</div>
    </SelectRoot>
  );
}
