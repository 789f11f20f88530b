import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { useFormField } from "@kit/forms/formState";
import { AppFormFieldJSONV2 } from "@kit/forms/json/AppFormFieldJSONV2";
import type { Authorisation } from "@page/data/model/integrations";
import { AuthorisationService } from "@page/data/services/AuthorisationService";
import { useOfferedRecords } from "../useOfferedRecords";
import css from "./AgentFunctionFormFields.module.css";
import { FunctionDropDown } from "./FunctionDropDown";
import { authorisationTypes, requestTypes } from "./functionOptions";

/** The fields for a request: its method, its content and its authorisation. */
export function ApiRequestFields() {
  const authorisationType: string | null | undefined = useFormField("authorisationType").value;
  const isGet = useFormField("requestType").value === "GET";
  const authorisations = useOfferedRecords<Authorisation>("authorisations", AuthorisationService.getAuthorisations);
  const fitting = authorisations.filter(({ type }) => type === authorisationType?.toLowerCase());
  return (
    <>
      <div className={css.pair}>
        <FunctionDropDown name="requestType" label="Request type" isMandatory items={requestTypes} />
        {isGet && (
          <div className={css.besideField}>
            <AppFormSwitch name="paramsAsPath" label="Params as path" isCompact wrapperStyle={{ padding: "3px 0" }} />
          </div>
        )}
      </div>
      <div className={css.pair}>
        <FunctionDropDown name="authorisationType" label="Authorisation type" isMandatory items={authorisationTypes} />
        {authorisationType !== "NONE" && (
          <FunctionDropDown
            name="authorisationID"
            label="Authorisation"
            placeholder="Authorisation to authenticate the request"
            items={[{ value: "none", label: "none" }, ...fitting.map(({ id, name }) => ({ value: id, label: name }))]}
          />
        )}
      </div>
      <div className={css.pair}>
        <SmallJsonField name="headers" label="Additional headers" />
        <SmallJsonField name="staticArgs" label="Static arguments" />
      </div>
    </>
  );
}

const SmallJsonField = (props: { name: string; label: string }) => (
  <AppFormFieldJSONV2 showTextInputLabel mode="code" hasTools={false} wrapperContainer={{ height: 150 }} {...props} />
);
