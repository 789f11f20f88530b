import { object, string } from "yup";

const tenant = "[\\da-fA-F]{8}-(?:[\\da-fA-F]{4}-){3}[\\da-fA-F]{12}";
/** The address at which the provider publishes the keys of its signatures. */
const metadataAddress = new RegExp(
  `^https://login\\.microsoftonline\\.com/${tenant}/federationmetadata/2007-06/federationmetadata\\.xml$`,
);
const domain = /^(?!-)[a-z\d-]{1,63}(?<!-)\.[a-z]{2,6}(?:\.?[a-z]{2,3})?$/i;

export const ssoSettingsSchema = object({
  ssoType: string().required().oneOf(["Azure"]).label("SSO Provider"),
  federationMetadataUrl: string()
    .label("App Federation Metadata Url")
    .when("ssoType", ([ssoType], address) =>
      ssoType === "Azure"
        ? address.required("SSO provider is required").matches(metadataAddress, "Invalid Azure Federation Metadata URL")
        : address.required(),
    ),
  ssoDomain: string()
    .required()
    .matches(domain, { message: "Invalid domain", excludeEmptyString: true })
    .label("SSO Domain mapping"),
});
