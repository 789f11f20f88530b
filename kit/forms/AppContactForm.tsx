import { AppActivityIndicator } from "@kit/foundation/AppActivityIndicator";
import { AppView } from "@kit/foundation/AppView";
import type { CSSProperties } from "react";
import { object, string } from "yup";
import css from "./AppContactForm.module.css";
import { AppForm } from "./AppForm";
import { AppSubmitButton } from "./AppSubmitButton";
import { AppFormField } from "./fields/AppFormField";

export interface ContactEnquiry {
  email: string;
  enquiryType: string;
  message: string;
}

export interface AppContactFormProps {
  /** The address and the subject to start with. */
  email?: string;
  enquiryType?: string;
  /** The caller sends the enquiry. */
  onSubmitEvent?: (enquiry: ContactEnquiry) => void;
  /** Shows a spinner in the form's place; afterwards the form begins anew. */
  sendingInProgress?: boolean;
  containerStyle?: CSSProperties;
  wrapperStyle?: CSSProperties;
  spinnerContainerStyle?: CSSProperties;
}

const enquirySchema = object({
  email: string().email().required().label("Email"),
  enquiryType: string().required().label("Enquiry Type"),
  message: string().required().min(10).max(500).label("Message"),
  workspaceid: string().nullable().label("Workspaceid"),
});

const plainText = { autoCapitalize: "none", autoCorrect: false, showTextInputLabel: true } as const;

/** An enquiry with the sender's address, a subject and a message. A public name, kept on purpose. */
export function AppContactForm({
  email = "",
  enquiryType = "",
  onSubmitEvent,
  sendingInProgress = false,
  containerStyle,
  wrapperStyle,
  spinnerContainerStyle,
}: AppContactFormProps) {
  return (
    <AppView style={containerStyle}>
      <div className={css.frame} style={wrapperStyle}>
        {sendingInProgress ? (
          <AppActivityIndicator visible size={36} containerStyle={spinnerContainerStyle} />
        ) : (
          <AppForm
            initialValues={{ email, enquiryType, message: "" }}
            validationSchema={enquirySchema}
            onSubmit={(enquiry) => onSubmitEvent?.(enquiry)}
            style={{ width: "95%" }}
          >
            <AppFormField name="email" label="Email" placeholder="Email" {...plainText} />
            <AppFormField name="enquiryType" label="Subject" placeholder="Enquiry Type" {...plainText} />
            <AppFormField
              name="message"
              label="Message"
              placeholder="Provide some details about your enquiry"
              multiline
              textContainer={{ minHeight: 120, paddingBlock: 10 }}
              {...plainText}
            />
            <AppSubmitButton
              title="Submit"
              backgroundColor="var(--primary)"
              style={{ height: 35, minWidth: 200 }}
              wrapperStyle={{ alignSelf: "center", marginTop: 20 }}
            />
          </AppForm>
        )}
      </div>
    </AppView>
  );
}
