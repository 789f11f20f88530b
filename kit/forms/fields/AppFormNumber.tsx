import { AppInputLabel } from "@kit/fields/AppInputLabel";
import { AppText } from "@kit/text/AppText";
import { type KeyboardEvent, useId, useState } from "react";
import rowCss from "../FormRow.module.css";
import { errorAttributes, useFormCell, useFormField } from "../formState";
import css from "./AppFormNumber.module.css";
import { FieldWithError } from "./FieldWithError";
import { readNumber } from "./readNumber";

export interface AppFormNumberProps {
  name: string;
  label: string;
  isMandatory?: boolean;
  minimumValue?: number;
  maximumValue?: number;
  /** What the arrow keys add. */
  step?: number;
  unitLabel?: string;
  placeholder?: string;
  isDisabled?: boolean;
  /** Called with the new number, or with null when the field is emptied. */
  onChange?: (value: number | null) => void;
}

const steps: Record<string, number> = { ArrowUp: 1, ArrowDown: -1 };

/**
 * A field for a number of the form around it. It is a row of 36 pixels; neighbouring rows join into one block. A public
 * name, kept on purpose.
 */
export function AppFormNumber({
  name,
  label,
  isMandatory,
  minimumValue = Number.NEGATIVE_INFINITY,
  maximumValue = Number.POSITIVE_INFINITY,
  step = 1,
  unitLabel,
  placeholder,
  isDisabled,
  onChange,
}: AppFormNumberProps) {
  const id = useId();
  const cell = useFormCell();
  const field = useFormField(name, label);
  const { value, initialValue, pendingEntry } = field;
  /** The text as it is typed: "1." may become "1.5". */
  const [typedText, setTypedText] = useState("");

  const valueText = String(value ?? "");
  const isTypedHere = typedText !== "" && readNumber(typedText) === Number(value) && valueText !== "";
  const text = pendingEntry ? String(pendingEntry.content) : isTypedHere ? typedText : valueText;

  function take(number: number | null) {
    field.setValue(number ?? (initialValue === undefined ? undefined : null));
    onChange?.(number);
  }

  function type(typed: string) {
    setTypedText(typed);
    const number = readNumber(typed);
    if (typed.trim() === "") take(null);
    else if (number === undefined) cell().setPendingEntry(name, { content: typed, problem: "Enter a number" });
    else if (number < minimumValue)
      cell().setPendingEntry(name, { content: typed, problem: `At least ${minimumValue}` });
    else if (number > maximumValue)
      cell().setPendingEntry(name, { content: typed, problem: `At most ${maximumValue}` });
    else take(number);
  }

  function pressKey(event: KeyboardEvent) {
    const direction = steps[event.key];
    if (!direction) return;
    event.preventDefault();
    // Removes the rounding errors of binary fractions, so that 0.1 and 0.2 are 0.3.
    const moved = Number(((readNumber(text) ?? 0) + direction * step).toPrecision(12));
    type(String(Math.min(Math.max(moved, minimumValue), maximumValue)));
  }

  return (
    <FieldWithError field={field} top={0} left={0} className={rowCss.row}>
      <div className={css.number}>
        <AppInputLabel
          label={label}
          isMandatory={isMandatory}
          fontWeight="normal"
          htmlFor={id}
          style={{ flex: 1 }}
          labelTextStyle={{ color: "var(--darkGrey)" }}
        />
        <input
          {...errorAttributes(field.shownError, field.errorId)}
          id={id}
          className={css.input}
          inputMode="decimal"
          autoComplete="off"
          value={text}
          placeholder={placeholder}
          disabled={isDisabled}
          onChange={(event) => type(event.target.value)}
          onKeyDown={pressKey}
          onBlur={() => {
            setTypedText("");
            field.markTouched();
          }}
        />
        {unitLabel && <AppText color="var(--darkGrey)">{unitLabel}</AppText>}
      </div>
    </FieldWithError>
  );
}
