import type { EntityAI, Site } from "@page/data/model/knowledge";
import { readJson } from "@page/data/records";
import { boolean, number, object, string } from "yup";

interface TopicOption {
  id: string;
  value: string;
  label: string;
  backgroundColor?: string;
}

/** What the form holds: the fields of a site, with its topics as options. */
export interface SiteValues extends Partial<Omit<Site, "topics">> {
  topics?: TopicOption[];
}

export const newSite: SiteValues = {
  url: "",
  name: "",
  description: "",
  validationToken: "",
  customSitemap: "",
  scrapingCycle: 0,
};

export const topicOption = ({ id, label, backgroundColor }: EntityAI): TopicOption => ({
  id,
  value: id,
  label,
  backgroundColor: backgroundColor ?? undefined,
});

export function siteValues(site: Site, topics: readonly EntityAI[]): SiteValues {
  const ids = readJson<string[]>(site.topics);
  const chosen = Array.isArray(ids) ? topics.filter(({ id }) => ids.includes(id)) : [];
  return { ...site, scrapingCycle: site.scrapingCycle ?? 0, topics: chosen.map(topicOption) };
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
