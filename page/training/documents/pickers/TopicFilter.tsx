import { AppText } from "@kit/text/AppText";
import { steadyRegion } from "@page/controls/steadyRegion";
import type { DocumentTopic } from "@page/documents/DocumentEditor";
import { TopicSelector } from "@page/documents/topics/TopicSelector";
import css from "./pickers.module.css";
import { type AgentChoice, topicsInUse } from "./useAgentChoice";

interface TopicFilterProps extends Pick<AgentChoice, "agents" | "agentTopics"> {
  selectedTopics: DocumentTopic[];
  setSelectedTopics: (topics: DocumentTopic[]) => void;
}

/** Restricts the agent to documents with the chosen topics. */
export const TopicFilter = steadyRegion(function TopicFilter(props: TopicFilterProps) {
  const { agents, agentTopics, selectedTopics, setSelectedTopics } = props;
  return (
    <div className={css.topics}>
      {agentTopics.length > 0 ? (
        <TopicSelector
          placeholder="Filter topics"
          topics={agentTopics}
          selectedTopics={topicsInUse({ agentTopics }, selectedTopics)}
          onSelectedTopicsChange={setSelectedTopics}
          isTopicUpdateModeEnabled
          showEditIcon={false}
        />
      ) : (
        agents && (
          <AppText fontWeight="bold" color="var(--orange)" style={{ marginLeft: 5 }}>
            {agents.length > 0 ? "No knowledge hub access" : "This workspace has no agent for this work yet"}
          </AppText>
        )
      )}
    </div>
  );
});
