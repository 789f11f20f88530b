import { AppText } from "@kit/text/AppText";
import type { Agent } from "@page/data/model/agents";
import type { DocumentTopic } from "@page/documents/DocumentEditor";
import { generateAdaptedTopics } from "@page/documents/topics/generateAdaptedTopics";
import { TopicSelector } from "@page/documents/topics/TopicSelector";
import { useMemo } from "react";
import css from "./pickers.module.css";

interface TopicFilterProps {
  agent: Agent | undefined;
  selectedTopics: DocumentTopic[];
  setSelectedTopics: (topics: DocumentTopic[]) => void;
}

/** Which of the documents that the agent knows it shall use. */
export function TopicFilter({ agent, selectedTopics, setSelectedTopics }: TopicFilterProps) {
  const allowedTopics = agent?.allowedTopics;
  // One complaint for each text that cannot be read.
  const topics = useMemo(() => readTopics(allowedTopics), [allowedTopics]);
  return (
    <div className={css.topics}>
      {topics.length > 0 ? (
        <TopicSelector
          placeholder="Filter topics"
          topics={generateAdaptedTopics(topics)}
          selectedTopics={selectedTopics}
          onSelectedTopicsChange={setSelectedTopics}
          isTopicUpdateModeEnabled
          showEditIcon={false}
        />
      ) : (
        <AppText fontWeight="bold" color="var(--orange)" style={{ marginLeft: 5 }}>
          No knowledge hub access
        </AppText>
      )}
    </div>
  );
}

/** A list, or JSON text of one. */
function readTopics(allowedTopics: unknown): DocumentTopic[] {
  try {
    const topics = typeof allowedTopics === "string" ? JSON.parse(allowedTopics) : allowedTopics;
    return Array.isArray(topics) ? topics : [];
  } catch (error) {
    console.error("Error parsing allowedTopics:", error);
    return [];
  }
}
