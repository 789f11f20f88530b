import { withHiddenIds } from "@page/controls/records/withHiddenIds";
import type { Site } from "@page/data/model/knowledge";
import { isKnownDeleted, readJson } from "@page/data/records";
import type { CreateInput } from "@page/data/services/recordOperations";
import { boolean, number, object, string } from "yup";

/** What the form holds: the fields of a site, with the ids of its topics as a list. */
export interface SiteValues extends Partial<Omit<Site, "topics">> {
  topics: string[];
}

export const newSite: SiteValues = {
  url: "",
  name: "",
  description: "",
  validationToken: "",
  customSitemap: "",
  scrapingCycle: 0,
  topics: [],
};

/** Other clients have written the list in several ways. What can't be read counts as empty. */
function topicsOf({ topics }: Site): string[] {
  const ids = readJson<string[]>(topics);
  return Array.isArray(ids) ? ids.filter((id) => !isKnownDeleted(id)) : [];
}

export const valuesOf = (site: Site): SiteValues => ({
  ...site,
  scrapingCycle: site.scrapingCycle ?? 0,
  topics: topicsOf(site),
});

const tokenCharacters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

/** What the owner of the domain publishes to prove that it is theirs, so nobody may be able to guess it. */
function newValidationToken(): string {
  let token = "";
  while (token.length < 40) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1));
    // The largest multiple of their number: what lies over it would favour the first characters.
    if (byte < 248) token += tokenCharacters[byte % tokenCharacters.length];
  }
  return `velquora-verification=${token}`;
}

const cycleOf = ({ scrapingCycle }: SiteValues) => Number(scrapingCycle) || 0;

/** What a change stores. `opened` is the site as it is now, with the topics that the form began with. */
export const fieldsOf = (values: SiteValues, opened: { site: Site; shown: SiteValues }) =>
  ({
    name: values.url,
    description: values.description,
    freeRoaming: values.freeRoaming,
    useProxy: values.useProxy,
    extractImages: values.extractImages,
    imgRetrievalPrompt: values.imgRetrievalPrompt,
    customSitemap: values.customSitemap,
    scrapingCycle: cycleOf(values),
    topics: JSON.stringify(
      withHiddenIds({ stored: topicsOf(opened.site), shown: opened.shown.topics, chosen: values.topics }),
    ),
  }) as Partial<Site>;

/** What a new site is stored with. An address with a path stands for that part of its site alone. */
export function fieldsToCreate(values: SiteValues, workspaceID: string): CreateInput<Site> {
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
    topics: JSON.stringify(values.topics),
    useProxy: false,
    workspaceID,
  } as CreateInput<Site>;
}

const domain = "(?:[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?\\.)+[a-zA-Z0-9][a-zA-Z0-9-]{0,61}[a-zA-Z0-9]";
const siteAddress = new RegExp(`^https://${domain}(?:/[\\w-]+)*/?$`);
const sitemapAddress = new RegExp(`^https?://${domain}(?:/[\\w.~%-]+)*$`);

const text = (name: string) => string().nullable().max(255).label(name);
const flag = boolean().nullable();

export const siteSchema = object({
  url: string()
    .required()
    .max(255)
    .matches(siteAddress, "Must be a valid url (e.g. https://www.example.com/news)")
    .label("Domain"),
  customSitemap: text("Sitemap path").matches(sitemapAddress, {
    message: "Must be a valid sitemap URL (e.g. https://www.example.com/sitemap.xml)",
    excludeEmptyString: true,
  }),
  description: text("Description"),
  name: text("Name"),
  imgRetrievalPrompt: text("Images retrieval"),
  scrapingCycle: number().nullable().label("Sync cycle"),
  freeRoaming: flag,
  useProxy: flag,
  extractImages: flag,
});

/** The hours between two automatic syncs. */
export const scrapingCycles = [
  { value: 0, label: "Manual sync " },
  { value: 24, label: "Every 24 hours" },
  { value: 72, label: "Every 72 hours" },
  { value: 168, label: "Every week" },
];
