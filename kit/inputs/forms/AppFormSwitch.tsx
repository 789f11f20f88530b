import { AppSwitch, type AppSwitchProps } from "../AppSwitch";
import css from "./AppFormSwitch.module.css";
import { FieldWithError } from "./FieldWithError";
import { errorAttributes, useFormField } from "./formState";

export interface AppFormSwitchProps extends Omit<AppSwitchProps, "name" | "onChange" | "value"> {
  name: string;
  onChange?: AppSwitchProps["onChange"];
  /** Accepted without effect: the form has the value. */
  value?: unknown;
  setValue?: unknown;
}

/** A switch of the form around it. Neighbours join into one block. */
export function AppFormSwitch({ name, value: _value, setValue: _setValue, ...switchProps }: AppFormSwitchProps) {
  const { value, shownError, errorId, setValue } = useFormField(name);
  return (
    <FieldWithError error={shownError} errorId={errorId} className={css.row}>
      <AppSwitch
        {...errorAttributes(shownError, errorId)}
        isTicked={Boolean(value)}
        onChange={setValue}
        {...switchProps}
        labelTextStyle={{ color: "var(--darkGrey)", ...switchProps.labelTextStyle }}
      />
    </FieldWithError>
  );
}
