import { expect, it } from "vitest";
import { ssoSettingsSchema } from "./ssoSettingsSchema";

const address = (tenant: string, rest = "") =>
  `https://login.microsoftonline.com/${tenant}/federationmetadata/2007-06/federationmetadata.xml${rest}`;
const valid = {
  ssoType: "Azure",
  federationMetadataUrl: address("0A1b2c3d-0000-4000-8000-00112233AABB"),
  ssoDomain: "northwind.com",
};

it.each([
  [{}, undefined],
  [{ ssoDomain: "northwind.co.uk" }, undefined],
  [{ ssoDomain: "-northwind.com" }, "Invalid domain"],
  [{ ssoDomain: "northwind-.com" }, "Invalid domain"],
  [{ ssoDomain: "northwind" }, "Invalid domain"],
  [{ federationMetadataUrl: "" }, "SSO provider is required"],
  [{ federationMetadataUrl: `${valid.federationMetadataUrl}?a=1` }, "Invalid Azure Federation Metadata URL"],
  [{ federationMetadataUrl: address("not-a-tenant") }, "Invalid Azure Federation Metadata URL"],
  [{ ssoType: "None" }, "SSO Provider must be one of the following values: Azure"],
])("%j gives %j", async (changes, message) => {
  const error = await ssoSettingsSchema.validate({ ...valid, ...changes }).then(
    () => undefined,
    (failure) => failure.message,
  );
  expect(error).toBe(message);
});
