import { EntitiesSettingsList } from "./EntitiesSettingsList";

/** What is recognised in texts, such as persons and places. */
export const NerSettingsList = () => <EntitiesSettingsList type="ner" name="NER" word="NER" />;
