import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { AppText } from "@kit/text/AppText";
import { onboardingData } from "@page/state/formDefinitions";
import { upperCaseFirstLetter } from "@page/state/letterCase";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useId } from "react";
import type { ModalContentKey } from "./WorkspaceForm";
import { businessTypesOf } from "./WorkspaceFormValues";

const chatVisibilities = [
  { id: "private", name: "Private" },
  { id: "public", name: "Public" },
  { id: "incognito", name: "Incognito" },
];

export function WorkspaceFormFields({ modalContentKey }: { modalContentKey: ModalContentKey }) {
  const businessTypes = businessTypesOf(useAppHelpers().getActiveWorkspace());
  const isUpdate = modalContentKey === "UPDATE";
  const nameFieldId = useId();

  useEffect(() => {
    if (isUpdate) return;
    // Delayed, so that the modal can first remember the focused element, which gets the focus back when the modal
    // closes.
    const frame = requestAnimationFrame(() => document.getElementById(nameFieldId)?.focus());
    return () => cancelAnimationFrame(frame);
  }, [isUpdate, nameFieldId]);

  return (
    <>
      <AppFormField
        name="workspaceName"
        label="Name"
        showTextInputLabel
        isMandatory
        placeholder={onboardingData.workspaceName.fieldPlaceholder}
        id={nameFieldId}
      />
      <AppFormDropDown
        name="domain"
        label="Business Type"
        showTextInputLabel
        isElevated={false}
        items={businessTypes.map((id) => ({ id, title: upperCaseFirstLetter(id.toLowerCase()) }))}
        propertyLabel="title"
        propertyValue="id"
      />
      {isUpdate ? (
        <>
          <AppFormDropDown
            name="defaultChatVisibility"
            label="Default Chat visibility"
            showTextInputLabel
            isElevated={false}
            items={chatVisibilities}
            propertyLabel="name"
            propertyValue="id"
          />
          <AppFormSwitch name="isMFAEnabled" label="Enforce MFA for access" showTextInputLabel />
        </>
      ) : (
        <AppText color="var(--primary_text)" style={{ textAlign: "center" }}>
          Select your business type so our agents can provide industry-specific insights and support
        </AppText>
      )}
    </>
  );
}
