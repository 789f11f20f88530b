import { CronJobStatus } from "@page/data/model/enumerations";
import type { CronJob } from "@page/data/model/integrations";
import type { CronSchedule } from "@page/data/model/nonModelTypes";
import { readJson } from "@page/data/records";
import { computeNextRun } from "./computeNextRun";

/** What the form holds: a whole job, of which it shows a part. */
export interface JobValues extends Partial<Omit<CronJob, "schedule">> {
  schedule: Partial<CronSchedule>;
}

export function newJob(): JobValues {
  const now = new Date();
  const inAMonth = new Date(now);
  inAMonth.setMonth(now.getMonth() + 1);
  return {
    name: "",
    description: "",
    agentID: "",
    customPromptID: "",
    timezone: "UTC",
    schedule: { frequency: "DAILY", hour: 8, minute: 0, interval: 1, dayOfWeek: 0, dayOfMonth: 1 },
    isActive: true,
    startDate: now.toISOString(),
    endDate: inAMonth.toISOString(),
    executionConfig: { timeout: 300, priority: "MEDIUM" } as CronJob["executionConfig"],
    retryConfig: { maxRetries: 3, retryInterval: 60 } as CronJob["retryConfig"],
  };
}

/** Some fields may arrive as JSON text, which the checks would refuse where nobody could see it. */
export function valuesOf(job: CronJob): JobValues {
  const { executionConfig, schedule } = job;
  return {
    ...job,
    schedule: readJson<CronSchedule>(schedule) ?? {},
    executionConfig: executionConfig && {
      ...executionConfig,
      inputParameters: readJson(executionConfig.inputParameters),
      webhookHeaders: readJson(executionConfig.webhookHeaders),
    },
  };
}

/** The form's values as the platform keeps them. */
function convert(values: JobValues) {
  const { executionConfig } = values;
  return {
    ...values,
    status: values.isActive ? CronJobStatus.ACTIVE : CronJobStatus.PAUSED,
    nextRunAt: computeNextRun(values.schedule, values.startDate),
    executionConfig: executionConfig && {
      ...executionConfig,
      inputParameters: jsonText(executionConfig.inputParameters),
      webhookHeaders: jsonText(executionConfig.webhookHeaders),
    },
  };
}

const jsonText = (value: unknown) =>
  (value && typeof value === "object" ? JSON.stringify(value) : (value ?? null)) as string | null;

const updatedFields = [
  "name",
  "description",
  "forcedPrompt",
  "agentID",
  "customPromptID",
  "schedule",
  "isActive",
  "status",
  "nextRunAt",
  "executionConfig",
  "notificationConfig",
  "retryConfig",
  "timezone",
  "startDate",
  "endDate",
] as const satisfies (keyof CronJob)[];

/** What a change stores. What the form does not hold is not sent. */
export function fieldsOf(values: JobValues): Partial<CronJob> {
  const { timezone: _, ...schedule } = values.schedule as JobValues["schedule"] & { timezone?: unknown };
  const fields = convert({ ...values, schedule });
  return Object.fromEntries(updatedFields.map((name) => [name, fields[name]]));
}

/** What a new job is stored with. */
export function fieldsToCreate(values: JobValues, workspaceID: string): CronJob {
  const { schedule, executionConfig, notificationConfig, retryConfig, ...fields } = convert(values);
  return {
    name: fields.name,
    description: fields.description,
    forcedPrompt: fields.forcedPrompt,
    agentID: fields.agentID,
    customPromptID: fields.customPromptID,
    schedule: {
      frequency: schedule.frequency,
      interval: schedule.interval || null,
      cronExpression: schedule.cronExpression || null,
      dayOfWeek: schedule.dayOfWeek ?? null,
      dayOfMonth: schedule.dayOfMonth ?? null,
      hour: schedule.hour ?? null,
      minute: schedule.minute ?? null,
    },
    timezone: fields.timezone,
    isActive: fields.isActive,
    status: fields.status,
    nextRunAt: fields.nextRunAt,
    startDate: fields.startDate || null,
    endDate: fields.endDate || null,
    workspaceID,
    ...(executionConfig && {
      executionConfig: {
        timeout: executionConfig.timeout || null,
        maxDuration: executionConfig.maxDuration || null,
        priority: executionConfig.priority || null,
        inputParameters: executionConfig.inputParameters || null,
        outputFormat: executionConfig.outputFormat || null,
        webhookUrl: executionConfig.webhookUrl || null,
        webhookHeaders: executionConfig.webhookHeaders || null,
      },
    }),
    ...(notificationConfig && {
      notificationConfig: {
        onSuccess: notificationConfig.onSuccess || false,
        onFailure: notificationConfig.onFailure || false,
        onStart: notificationConfig.onStart || false,
        emailRecipients: notificationConfig.emailRecipients || null,
        communicationServiceID: notificationConfig.communicationServiceID || null,
      },
    }),
    ...(retryConfig && {
      retryConfig: {
        maxRetries: retryConfig.maxRetries ?? null,
        retryInterval: retryConfig.retryInterval || null,
        backoffMultiplier: retryConfig.backoffMultiplier || null,
        maxRetryInterval: retryConfig.maxRetryInterval || null,
      },
    }),
  } as CronJob;
}
