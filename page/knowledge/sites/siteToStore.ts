import type { Site } from "@page/data/model/knowledge";
import type { CreateInput, PropertyUpdate } from "@page/data/services/recordOperations";
import type { SiteValues } from "./SiteValues";

const tokenCharacters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

/** What the owner of the domain publishes to prove that it is theirs, so nobody may be able to guess it. */
export function newValidationToken(): string {
  let token = "";
  while (token.length < 40) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1));
    // The largest multiple of their number: what lies over it would favour the first characters.
    if (byte < 248) token += tokenCharacters[byte % tokenCharacters.length];
  }
  return `velquora-verification=${token}`;
}

const topicIds = ({ topics = [] }: SiteValues) => JSON.stringify(topics.map(({ id }) => id));
const cycleOf = ({ scrapingCycle }: SiteValues) => Number(scrapingCycle) || 0;

export const siteChanges = (values: SiteValues): PropertyUpdate<Site>[] =>
  [
    { property: "name", value: values.url },
    { property: "description", value: values.description },
    { property: "freeRoaming", value: values.freeRoaming },
    { property: "useProxy", value: values.useProxy },
    { property: "extractImages", value: values.extractImages },
    { property: "imgRetrievalPrompt", value: values.imgRetrievalPrompt },
    { property: "customSitemap", value: values.customSitemap },
    { property: "scrapingCycle", value: cycleOf(values) },
    { property: "topics", value: topicIds(values) },
  ] as PropertyUpdate<Site>[];

/** An address with a path stands for that part of its site alone. */
export function siteToCreate(values: SiteValues, workspaceID: string): CreateInput<Site> {
  const address = values.url ?? "";
  const [host, ...path] = address.replace("https://", "").split("/");
  return {
    ...values,
    url: path.length > 0 ? `https://${host}` : address,
    allowedPaths: path.length > 0 ? [address] : null,
    validationToken: newValidationToken(),
    status: "active",
    skipOwnerValidation: true,
    name: address,
    scrapingCycle: cycleOf(values),
    topics: topicIds(values),
    useProxy: false,
    workspaceID,
  } as CreateInput<Site>;
}
