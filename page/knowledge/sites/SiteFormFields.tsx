import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormMultiSelect } from "@kit/forms/fields/AppFormMultiSelect";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { useFormField, useFormPart } from "@kit/forms/formState";
import { Assets } from "@kit/foundation/Assets";
import { saveBlob } from "@kit/foundation/saveCopy";
import { AppText } from "@kit/text/AppText";
import { ActionButton } from "@page/controls/ActionButton";
import { DeleteButton } from "@page/controls/DeleteButton";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import type { EntityAI, Site } from "@page/data/model/knowledge";
import { readJson } from "@page/data/records";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import css from "./SiteFormFields.module.css";
import { SiteValidationRecordTable } from "./SiteValidationRecordTable";
import { scrapingCycles } from "./SiteValues";
import { hasStatus } from "./siteStatus";

interface SiteFormFieldsProps {
  isEdit: boolean;
  handleDeletion: () => void;
  requestValidation: () => void;
}

export function SiteFormFields({ isEdit, handleDeletion, requestValidation }: SiteFormFieldsProps) {
  const { sites } = useAppStateManager().state;
  const id = useFormField("id").value;
  const extractsImages = useFormField("extractImages").value;
  const hasChanges = useFormPart((form) => form.dirty);
  // The platform may change the site while its form is open, so the newest record is used.
  const site = isEdit ? sites.find((stored) => stored.id === id) : undefined;

  return (
    <>
      {isEdit && <RecordIdField id={id} />}
      <AppFormField
        name="url"
        label="Domain"
        showTextInputLabel
        isMandatory
        editable={!isEdit}
        placeholder="https://www.example.com/news"
        autoCorrect={false}
      />
      {isEdit && (
        <RecordIdField title="Synced path" id={(site?.allowedPaths?.length ? site.allowedPaths : ["*"]).join(", ")} />
      )}
      <AppFormField
        name="customSitemap"
        label="Sitemap path"
        showTextInputLabel
        placeholder="By default /sitemap.xml under the domain"
        autoCorrect={false}
      />
      <AppFormField
        name="description"
        label="Description"
        showTextInputLabel
        placeholder="Description of what the site is about"
      />
      <TopicsField />
      <AppFormSwitch name="extractImages" label="Extract images" isCompact />
      {extractsImages && (
        <AppFormField
          name="imgRetrievalPrompt"
          label="Images retrieval"
          showTextInputLabel
          multiline
          placeholder="Filter images to extract"
        />
      )}
      <AppFormDropDown
        name="scrapingCycle"
        label="Sync cycle"
        showTextInputLabel
        isMandatory
        isElevated={false}
        items={scrapingCycles}
      />
      {site && <SiteOwnership site={site} />}
      <AppFormFooter start={isEdit && <DeleteButton onDelete={handleDeletion} />}>
        {site && hasStatus(site, "active") && (
          <ActionButton title="Sync" isSecondary isDisabled={hasChanges} onPress={requestValidation} />
        )}
        <ThemedSubmitButton title={isEdit ? "Save" : "Create"} />
      </AppFormFooter>
    </>
  );
}

const topicOption = ({ id, label, backgroundColor }: EntityAI) => ({
  id,
  value: id,
  label,
  backgroundColor: backgroundColor ?? undefined,
});

/**
 * The choice of topics. A chosen topic that isn't in the workspace's list, perhaps because the list is still being
 * loaded, isn't shown but stays chosen.
 */
function TopicsField() {
  const { getWorkspaceEntities } = useAppHelpers();
  const { value, setValue } = useFormField("topics");
  const options = getWorkspaceEntities("topic").map(topicOption);
  const chosen = new Set<string>(value);
  const shown = options.filter(({ id }) => chosen.has(id));
  const hidden = [...chosen].filter((id) => !shown.some((option) => option.id === id));
  return (
    <AppFormMultiSelect
      name="topics"
      label="Topics"
      showTextInputLabel
      isMandatory
      placeholder="Assign topics"
      options={options}
      selectedItems={shown}
      onSelectionChange={(topics: typeof options) => setValue([...topics.map(({ id }) => id), ...hidden])}
    />
  );
}

/** Tells the owner of a domain how to have more of its pages read, and how many were read so far. */
const SiteOwnership = ({ site }: { site: Site }) => (
  <div className={css.ownership}>
    <AppText leftIcon={Assets.icons.info} color="var(--orange)" isTextLeftAligned>
      To extend the amount of pages to scrape from this domain beyond 500 records please validate the ownership of the
      domain using the DNS records below
    </AppText>
    <SiteValidationRecordTable values={{ id: site.id }} />
    <div className={css.synced}>
      <AppText fontWeight="bold">Last synced</AppText>
      <AppText preventTranslation>{site.lastScraped || "Never"}</AppText>
      <AppText
        fontWeight="bold"
        isClickable={Boolean(site.lastScraped)}
        color={site.lastScraped ? "var(--primary_text)" : "var(--darkGrey)"}
        onPress={() => saveSiteMap(site)}
      >
        Get site map
      </AppText>
    </div>
  </div>
);

function saveSiteMap({ url, siteTree }: Site) {
  const text = JSON.stringify(readJson(siteTree), null, 4);
  const name = url.trim().replaceAll(/https?:\/\//g, "");
  saveBlob(new Blob([text], { type: "text/plain;charset=utf-8" }), `${name}-sitemap.txt`);
}
