import { lazyFloating } from "@kit/foundation/lazyNamed";
import { useTranslate } from "@kit/text/translation";
import { type CSSProperties, Suspense, useId } from "react";
import { AppInputLabel } from "../AppInputLabel";
import css from "./AppMultipleSelectInput.module.css";

const MultipleSelect = lazyFloating(() => import("./MultipleSelect"), "default");
const SearchSelect = lazyFloating(() => import("./SearchSelect"), "default");

/** An option. Its background colour tints its row in the list and its chip. */
export interface SelectOption {
  value?: unknown;
  label?: string;
  /** A second, grey text in the list. */
  description?: string;
  backgroundColor?: string;
  isDisabled?: boolean;
}

/** The properties that both variants of the control share. */
export interface SelectControlProps {
  id?: string;
  placeholder?: string;
  isMandatory?: boolean;
  isDisabled?: boolean;
  autoFocus?: boolean;
  inputName?: string;
  /** The typed text, if the caller keeps it. */
  inputValue?: string;
  defaultInputValue?: string;
  onInputChange?: (text: string) => void;
  accessibilityLabel?: string;
  "aria-labelledby"?: string;
  styles?: { control?: CSSProperties; menu?: CSSProperties };
  "aria-invalid"?: boolean;
  "aria-describedby"?: string;
}

export interface AppMultipleSelectInputProps extends SelectControlProps {
  /** The chosen options; at most one in the searching variant. */
  selectedItems?: readonly SelectOption[] | SelectOption | null;
  /** Called with the new list, or in the searching variant with the chosen option. */
  // biome-ignore lint/suspicious/noExplicitAny: the caller's own options
  onSelectionChange: (selection: any) => void;
  options?: readonly SelectOption[];
  /** Called when the user tries to choose more than `maxSelectedValues` options. */
  onError?: (message: string) => void;
  maxSelectedValues?: number;
  searchable?: boolean;
  /** A search box: `promiseOptions` gives the choices for the typed text, as a promise or through its second argument. */
  isAsync?: boolean;
  promiseOptions?: (text: string, callback: (options: readonly SelectOption[]) => void) => unknown;
  showTextInputLabel?: boolean;
  label?: string;
  inputLabelStyle?: CSSProperties;
  wrapperContainerStyle?: CSSProperties;
  /** Accepted without effect: the choices come from `options`. */
  items?: unknown;
  labelOption?: string;
  uniqueKey?: string;
  groupByProperty?: string;
  hidePlaceholder?: boolean;
  adaptablePlaceholderWidth?: boolean;
  showDropDowns?: boolean;
  readOnlyHeadings?: boolean;
  style?: CSSProperties;
}

export const mostSelectedValues = 50;
const noOptions: readonly SelectOption[] = [];

/** A searchable multiple choice, or a search box of which one result is chosen. */
export function AppMultipleSelectInput({
  selectedItems,
  onSelectionChange,
  options = noOptions,
  onError,
  maxSelectedValues = mostSelectedValues,
  searchable = true,
  isAsync = false,
  promiseOptions,
  showTextInputLabel,
  label,
  isMandatory,
  inputLabelStyle,
  wrapperContainerStyle,
  inputName = "multiselectOptions",
  placeholder,
  accessibilityLabel,
  ...props
}: AppMultipleSelectInputProps) {
  const translate = useTranslate();
  const ownId = useId();
  const selected = [selectedItems ?? []].flat() as SelectOption[];
  const nameId = useId();
  const name = accessibilityLabel ?? (showTextInputLabel ? undefined : (label ?? placeholder));
  // Besides a label, `accessibilityLabel` is for test tools. Screen readers read out the label, even a hidden one.
  const hasHiddenName = Boolean(accessibilityLabel && label && !showTextInputLabel);
  const control: SelectControlProps = {
    id: props.id ?? ownId,
    inputName,
    accessibilityLabel: name && translate(name),
    "aria-labelledby": showTextInputLabel || hasHiddenName ? nameId : undefined,
    // The asterisk of a mandatory field belongs to the label. Without a visible label, the placeholder has it.
    placeholder: placeholder && translate(placeholder) + (isMandatory && !showTextInputLabel ? " *" : ""),
    isMandatory,
    isDisabled: props.isDisabled,
    autoFocus: props.autoFocus,
    inputValue: props.inputValue,
    defaultInputValue: props.defaultInputValue,
    onInputChange: props.onInputChange,
    styles: props.styles,
    "aria-invalid": props["aria-invalid"],
    "aria-describedby": props["aria-describedby"],
  };

  function change(list: SelectOption[]) {
    if (list.length <= maxSelectedValues && maxSelectedValues !== 0) onSelectionChange(list);
    else onError?.(translate("error_max_selected_values"));
  }

  return (
    <div className={css.column} style={wrapperContainerStyle}>
      {hasHiddenName && (
        <span id={nameId} hidden>
          {translate(label ?? "")}
        </span>
      )}
      {showTextInputLabel && (
        <AppInputLabel
          id={nameId}
          label={label ?? ""}
          isMandatory={isMandatory}
          htmlFor={control.id}
          style={{ marginLeft: 20, ...inputLabelStyle }}
        />
      )}
      <Suspense fallback={<div className={css.control} />}>
        {isAsync ? (
          <SearchSelect
            {...control}
            selected={selected[0]}
            promiseOptions={promiseOptions}
            onChoose={onSelectionChange}
          />
        ) : (
          <MultipleSelect
            {...control}
            options={options}
            selected={selected}
            isSearchable={searchable}
            onChange={change}
          />
        )}
      </Suspense>
    </div>
  );
}
