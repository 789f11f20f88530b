import { useState } from "react";
import { TopicSelector } from "./TopicSelector";

const topics = [
  { id: "1", name: "Contracts", backgroundColor: "#9946c7" },
  { id: "2", name: "Suppliers", backgroundColor: "#4595ec" },
  { id: "3", name: "Cold chain", backgroundColor: "#009688" },
];

export const InTwoSteps = () => {
  const [selectedTopics, setSelectedTopics] = useState(topics.slice(0, 2));
  const [isEditable, setIsEditable] = useState(false);
  return (
    <TopicSelector
      topics={topics}
      selectedTopics={selectedTopics}
      onSelectedTopicsChange={setSelectedTopics}
      isTopicUpdateModeEnabled={isEditable}
      setIsTopicUpdateModeEnabled={setIsEditable}
    />
  );
};

export const AtOnce = () => {
  const [selectedTopics, setSelectedTopics] = useState(topics.slice(0, 0));
  return (
    <TopicSelector
      topics={topics}
      selectedTopics={selectedTopics}
      onSelectedTopicsChange={setSelectedTopics}
      isTopicUpdateModeEnabled
      showEditIcon={false}
      showAddNew
    />
  );
};
