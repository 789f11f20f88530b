import { EntitiesSettingsList } from "./EntitiesSettingsList";

/** The topics by which agents find knowledge. */
export const TopicSettingsList = () => <EntitiesSettingsList type="topic" name="Topic" word="topic" />;
