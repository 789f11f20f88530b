export interface EntityLabel {
  label: string;
  description: string;
  icon: string;
  backgroundColor: string;
}

const entity = (label: string, description: string, icon: string, backgroundColor: string): EntityLabel => ({
  label,
  description,
  icon,
  backgroundColor,
});

// A white flag, a joiner and a rainbow.
const people = "\u{1F3F3}\uFE0F\u200D\u{1F308}";

/** The named entities with which every workspace begins. */
export const baseEntities: readonly EntityLabel[] = [
  entity("LOC", "Locations such as cities, countries, mountains, and landmarks", "🏛️", "#ff6b15"),
  entity("TIME", "Temporal expressions including dates, times, and durations", "📅", "#808080"),
  entity("PERSON", "Names of people, including fictional characters", "🙋", "#ff0000"),
  entity("ORG", "Organizations such as companies, agencies, and institutions", "👪", "#00ff00"),
  entity("LAW", "Legal documents, laws, and regulations", "🎓", "#0000ff"),
  entity("MONEY", "Monetary values and currency amounts", "💰", "#808020"),
  entity("EVENT", "Named events such as concerts, sports events, and historical occurrences", "🎟️", "#803020"),
  entity("PRODUCT", "Commercial products and branded items", "🏬", "#303020"),
  entity("LANGUAGE", "Named languages and dialects", "🌐", "#307060"),
  entity("WORK_OF_ART", "Titles of books, songs, movies, and other creative works", "🎭", "#107060"),
  entity("QUANTITY", "Measurements and quantities with units", "🧮", "#107060"),
  entity("CARDINAL", "Numerical values and cardinal numbers", "🧮", "#107060"),
  entity("ORDINAL", "Ordinal numbers such as first, second, third", "🧮", "#107060"),
  entity("PERCENT", "Percentage values and proportions", "🧮", "#107060"),
  entity("FAC", "Facilities such as buildings, airports, and infrastructure", "🏢", "#117030"),
  entity("GPE", "Geopolitical entities including countries, cities, and states", people, "#117330"),
  entity("NORP", "Nationalities, religious groups, and political groups", people, "#517330"),
];

/** The further named entities of a medical workspace. */
export const medEntities: readonly EntityLabel[] = [
  entity("CHEMICAL", "Chemical compounds, drugs, and pharmaceutical substances", "💊", "#117330"),
  entity("DISEASE", "Diseases, medical conditions, and health disorders", "🦠", "#517330"),
];
