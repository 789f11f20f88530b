import { useTheme } from "@kit/foundation/theme/theme";
import { searchModeEntries } from "../agentEntries";
import { Choice, Entries, NumberRow, SwitchRow, TextField } from "../fields/AgentFields";

const internetSearchLocations = [
  "Australia",
  "Canada",
  "New Zealand",
  "United States",
  "United Kingdom",
  "Japan",
  "Mexico",
  "Mumbai, Maharashtra, India",
  "Bangkok, Bangkok, Thailand",
  "Paris, Paris, Ile-de-France, France",
].map((name) => ({ id: name, name }));

const domainsPlaceholder =
  "Insert the domains you do not want to include in the search seperated by a comma (e.g. https://www.example.com,https://www.example.org)";

export function InternetFields() {
  const { currentTheme } = useTheme();
  return (
    <>
      <SwitchRow name="allowInternetSearch" />
      <SwitchRow name="allowDeepInternetSearch" />
      <Entries name="internetSearchModes" options={searchModeEntries(currentTheme)} />
      <Choice name="internetSearchLocation" items={internetSearchLocations} />
      <NumberRow name="maxUrlsForInternetSearch" from={1} to={10} />
      <TextField name="bannedDomains" placeholder={domainsPlaceholder} minHeight={120} />
    </>
  );
}
