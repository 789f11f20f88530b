import { useState } from "react";
import { deletionTextsOf, RecordList, type RecordListProps } from "./RecordList";

interface Job {
  id: string;
  name: string;
  description?: string;
}

const jobsOf = (count: number): Job[] =>
  Array.from({ length: count }, (_, index) => ({
    id: `job-${index}`,
    name: `Weekly report ${index + 1}`,
    description: index % 3 ? undefined : "Sums up open offers, price rises and notice periods for the northern region",
  }));

function Jobs({ count, ...props }: { count: number } & Partial<RecordListProps<Job>>) {
  const [jobs, setJobs] = useState(() => jobsOf(count));
  return (
    <RecordList
      records={jobs}
      headers={[
        { title: "ID", width: 0.00001 },
        { title: "Name", width: 0.25 },
        { title: "Description", width: 0.65 },
        { title: "Actions", width: 0.1, isAction: true },
      ]}
      rowOf={({ id, name, description }) => ({
        id,
        name,
        description: description ?? "No description provided",
        actions: " ",
      })}
      emptyCaption="Create your first job"
      loadingCaption="Loading jobs..."
      onEdit={() => {}}
      deletionTexts={deletionTextsOf("job")}
      onDelete={({ id }) => setJobs((current) => current.filter((job) => job.id !== id))}
      {...props}
    />
  );
}

export const Few = () => <Jobs count={5} />;
export const Empty = () => <Jobs count={0} />;
export const Loading = () => <Jobs count={0} isLoading />;
export const Pages = () => <Jobs count={120} />;
