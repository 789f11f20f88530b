import * as schemaBuilder from "yup";
import { AppErrorMessage } from "./AppErrorMessage";
import { AppForm } from "./AppForm";
import { AppFormCodeEditor } from "./AppFormCodeEditor";
import { AppFormCodeInput } from "./AppFormCodeInput";
import { AppFormDropDown } from "./AppFormDropDown";
import { AppFormField } from "./AppFormField";
import { AppFormFieldJSON } from "./AppFormFieldJSON";
import { AppFormFieldJSONV2 } from "./AppFormFieldJSONV2";
import { AppFormMultipleSelection } from "./AppFormMultipleSelection";
import { AppFormMultiSelect } from "./AppFormMultiSelect";
import { AppFormPicker } from "./AppFormPicker";
import { AppFormRadio } from "./AppFormRadio";
import { AppFormSecureTextInput } from "./AppFormSecureTextInput";
import { AppFormSlider } from "./AppFormSlider";
import { AppFormSwitch } from "./AppFormSwitch";
import { AppFormUtilities } from "./AppFormUtilities";
import { AppSubmitButton } from "./AppSubmitButton";
import { useFormContext } from "./formState";

/** Everything that a screen builds its forms from. */
export const AppForms = {
  AppForm,
  AppFormField,
  AppErrorMessage,
  AppSubmitButton,
  AppFormMultipleSelection,
  AppFormPicker,
  AppFormSwitch,
  AppFormDropDown,
  AppFormRadio,
  AppFormUtilities,
  schemaBuilder,
  useFormContext,
  AppFormCodeInput,
  AppFormSecureTextInput,
  AppFormSlider,
  AppFormMultiSelect,
  AppFormFieldJSON,
  AppFormFieldJSONV2,
  AppFormCodeEditor,
};
