import { AppText } from "@kit/text/AppText";
import { baseModels } from "@page/state/optionTables";
import type { ReadTrainingLog } from "@page/state/trainingLookups";
import { CopyableValueField } from "../../CopyableValueField";
import css from "./DetailsSummary.module.css";
import type { TrainingLogDetailsProps } from "./TrainingLogDetails";

interface DetailsSummaryProps extends TrainingLogDetailsProps {
  job?: ReadTrainingLog;
}

/** Who made what, when, and how long it took. */
export function DetailsSummary({ job, trainingLogId, batchLogId, meta, ...details }: DetailsSummaryProps) {
  const { duration } = (meta ?? {}) as { duration?: number };
  const runMinutes = duration ? (duration / 60).toFixed(2) : "";
  const baseModel = job?.trainingConfig?.baseModel as string | undefined;
  const facts = {
    Name: details.name,
    Description: details.description || "No description",
    "Created by": details.createdBy,
    "Last update": details.lastChangedAt,
    "Duration in minutes": trainingLogId ? details.trainingLogData?.duration : runMinutes,
    ...(trainingLogId && {
      "Base model": baseModels.find(({ id }) => id === baseModel)?.label ?? baseModel,
    }),
  };
  return (
    <>
      <CopyableValueField
        title="ID"
        value={batchLogId ?? trainingLogId ?? "No id"}
        showSimpleText
        iconSize={14}
        wrapperStyle={{ alignItems: "start" }}
        titleStyle={{ margin: 0 }}
        simpleTextWrapperStyle={{ margin: 0, padding: 0 }}
        simpleTextStyle={{ fontWeight: 400 }}
      />
      <dl className={css.facts}>
        {Object.entries(facts).map(([label, value]) => (
          <div key={label}>
            <dt>
              <AppText fontWeight="bold">{label}</AppText>
            </dt>
            <dd>
              <AppText preventTranslation>{value}</AppText>
            </dd>
          </div>
        ))}
      </dl>
      {job?.status === "completed" && (
        <AppText preventTranslation fontWeight="bold">
          {`Finetuned model name: ${job.trainingMeta?.t_model_id ?? ""}`}
        </AppText>
      )}
    </>
  );
}
