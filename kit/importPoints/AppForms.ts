import { AppErrorMessage } from "@kit/fields/AppErrorMessage";
import { AppForm } from "@kit/forms/AppForm";
import { AppFormUtilities } from "@kit/forms/AppFormUtilities";
import { AppSubmitButton } from "@kit/forms/AppSubmitButton";
import { AppFormCodeEditor } from "@kit/forms/fields/AppFormCodeEditor";
import { AppFormCodeInput } from "@kit/forms/fields/AppFormCodeInput";
import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormMultipleSelection } from "@kit/forms/fields/AppFormMultipleSelection";
import { AppFormMultiSelect } from "@kit/forms/fields/AppFormMultiSelect";
import { AppFormPicker } from "@kit/forms/fields/AppFormPicker";
import { AppFormRadio } from "@kit/forms/fields/AppFormRadio";
import { AppFormSecureTextInput } from "@kit/forms/fields/AppFormSecureTextInput";
import { AppFormSlider } from "@kit/forms/fields/AppFormSlider";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { useFormContext } from "@kit/forms/formState";
import { AppFormFieldJSON } from "@kit/forms/json/AppFormFieldJSON";
import { AppFormFieldJSONV2 } from "@kit/forms/json/AppFormFieldJSONV2";
import * as schemaBuilder from "yup";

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
