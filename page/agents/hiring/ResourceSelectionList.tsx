import { AppText } from "@kit/text/AppText";
import css from "./AgentHiringSteps.module.css";
import type { HiringTemplateResource } from "./AgentHiringTemplate";
import { ResourceTickItem } from "./ResourceTickItem";

interface ResourceSelectionListProps {
  title: string;
  resources: readonly HiringTemplateResource[];
  excludedResources?: readonly string[];
  onTick: (resource: HiringTemplateResource, isTicked: boolean) => void;
  /** Shows what will be copied. Nothing can be changed. */
  isRecap?: boolean;
}

/** Chooses which records of a kind are copied with an agent. */
export function ResourceSelectionList({
  title,
  resources,
  excludedResources = [],
  onTick,
  isRecap = false,
}: ResourceSelectionListProps) {
  const isIncluded = ({ id }: HiringTemplateResource) => !excludedResources.includes(id);
  const shown = isRecap ? resources.filter(isIncluded) : resources;
  return (
    <div className={css.resources}>
      <AppText fontWeight="bold" color="var(--orange)">
        {title}
      </AppText>
      {shown.length === 0 && <AppText>No resources will be imported</AppText>}
      {shown.map((resource) => (
        <ResourceTickItem
          key={resource.id}
          {...resource}
          isTicked={isIncluded(resource)}
          onTick={(isTicked) => onTick(resource, isTicked)}
          isRecap={isRecap}
        />
      ))}
    </div>
  );
}
