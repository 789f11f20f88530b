import { AppSwitch, type AppSwitchProps } from "@kit/fields/AppSwitch";
import css from "../FormRow.module.css";
import { errorAttributes, useFormField } from "../formState";
import { FieldWithError } from "./FieldWithError";

export interface AppFormSwitchProps extends Omit<AppSwitchProps, "name" | "onChange" | "value"> {
  name: string;
  onChange?: AppSwitchProps["onChange"];
  /** A row of 36 pixels with its label. */
  isCompact?: boolean;
  /** Accepted without effect: the form has the value. */
  value?: unknown;
  setValue?: unknown;
}

/** A switch of the form around it. Neighbours join into one block. */
export function AppFormSwitch({
  name,
  isCompact = false,
  value: _value,
  setValue: _setValue,
  ...switchProps
}: AppFormSwitchProps) {
  const field = useFormField(name, switchProps.label);
  return (
    <FieldWithError field={field} top={0} left={0} className={css.row}>
      <AppSwitch
        {...errorAttributes(field.shownError, field.errorId)}
        isTicked={Boolean(field.value)}
        onChange={field.setValue}
        {...(isCompact && { showTextInputLabel: true })}
        {...switchProps}
        wrapperStyle={{ ...(isCompact && { padding: "6px 0" }), ...switchProps.wrapperStyle }}
        labelTextStyle={{
          color: "var(--darkGrey)",
          ...(isCompact && { fontWeight: 400 }),
          ...switchProps.labelTextStyle,
        }}
      />
    </FieldWithError>
  );
}
