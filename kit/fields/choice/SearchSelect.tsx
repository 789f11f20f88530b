import { Combobox } from "@base-ui/react/combobox";
import type { BaseUIEvent } from "@base-ui/react/types";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { type KeyboardEvent, useEffect, useEffectEvent, useState } from "react";
import type { AppMultipleSelectInputProps, SelectControlProps, SelectOption } from "./AppMultipleSelectInput";
import css from "./AppMultipleSelectInput.module.css";
import { OptionList } from "./OptionList";
import { inputAttributes, useTypedText } from "./selectText";

interface SearchSelectProps extends SelectControlProps {
  selected?: SelectOption;
  promiseOptions: AppMultipleSelectInputProps["promiseOptions"];
  onChoose: (option: SelectOption) => void;
}

export default function SearchSelect(props: SearchSelectProps) {
  const { selected, promiseOptions, onChoose, isDisabled, styles } = props;
  const [text, setText] = useTypedText(props);
  // A kept text is searched for at once.
  const [isOpen, setIsOpen] = useState(text !== "");
  /** What was found last stays until the next answer comes. Undefined before the first one. */
  const [options, setOptions] = useState<readonly SelectOption[]>();
  const [answeredText, setAnsweredText] = useState("");

  const search = useEffectEvent(
    (typed: string) =>
      new Promise<readonly SelectOption[]>((resolve, reject) => {
        // Whichever comes: some screens answer through the callback, others with a promise.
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
    // It would choose from an older answer, or close the list for good before there is one.
    if (event.key === "Enter" && answeredText !== text) event.preventBaseUIHandler();
  }

  const offered = options?.filter((option) => option.value !== selected?.value);
  const hasNothing = offered?.length === 0;
  return (
    <Combobox.Root
      items={offered ?? []}
      filter={null}
      value={null}
      onValueChange={(option: SelectOption | null) => option && onChoose(option)}
      itemToStringLabel={(option: SelectOption) => option.label ?? ""}
      inputValue={text}
      onInputValueChange={(typed, { reason }) => {
        // A choice must not replace the search by the option's name.
        if (reason === "input-change") setText(typed);
      }}
      open={isOpen && !hasNothing}
      onOpenChange={setIsOpen}
      disabled={isDisabled}
      autoHighlight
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
      {/* In its own line: a list would cover what stands below, which may say why. */}
      <div role="status">{text && hasNothing && <AppText className={css.nothing}>No options available</AppText>}</div>
    </Combobox.Root>
  );
}
