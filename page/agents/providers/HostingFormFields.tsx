import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { useFormField } from "@kit/forms/formState";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { RecordFormActions } from "@page/controls/records/RecordFormActions";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import { SecretField } from "@page/controls/records/SecretField";
import { HostingType } from "@page/data/model/enumerations";
import { providerTypeOf, providerTypes } from "./providerTypes";

interface HostingFormFieldsProps {
  isEdit: boolean;
  hostingID?: string;
  handleDeletion: () => void;
}

const endpointPlaceholders = {
  local: "Local endpoint (e.g. http://localhost:11434 for Ollama)",
  azure: "Azure endpoint",
};

export function HostingFormFields({ isEdit, hostingID, handleDeletion }: HostingFormFieldsProps) {
  const type = useFormField("type").value;
  const { key, endpoint, hasApiVersion, hasModelName } = providerTypeOf(type);
  const required = { showTextInputLabel: true, isMandatory: true, autoCorrect: false } as const;

  return (
    <>
      {isEdit && <RecordIdField id={hostingID} />}
      <AppFormField name="name" label="Provider name" placeholder="Provider name" {...required} />
      <AppFormField
        name="description"
        label="Description"
        showTextInputLabel
        multiline
        placeholder="Description of what the provider is used for"
      />
      <AppFormDropDown
        name="type"
        label="Type"
        showTextInputLabel
        isMandatory
        isElevated={false}
        translateLabels={false}
        items={providerTypes}
      />
      {key && (
        <SecretField
          name="tokenSecret"
          label="Token"
          isEdit={isEdit}
          placeholder="The API key to use to authorise the request"
          editPlaceholder="API keys cannot be changed after creation"
        />
      )}
      {endpoint && (
        <AppFormField name="endpoint" label="Endpoint" placeholder={endpointPlaceholders[endpoint]} {...required} />
      )}
      {hasApiVersion && (
        <AppFormField
          name="apiVersion"
          label="Api version"
          placeholder="The version of the API to use. For example, 2023-04-01"
          {...required}
        />
      )}
      {hasModelName && (
        <AppFormField
          name="modelName"
          label="Model name"
          placeholder="Model name (e.g. llama3.1:latest for ollama)"
          {...required}
        />
      )}
      {type === HostingType.OLLAMA && (
        <AppText leftIcon={Assets.icons.info} wrapperStyle={{ padding: "var(--space_s)" }}>
          Velquora automatically retrieves the models available in your local Ollama client when you configure any
          casual and coder agent to use the ollama provider created.
        </AppText>
      )}
      <RecordFormActions isEdit={isEdit} onDelete={handleDeletion} />
    </>
  );
}
