import type { StoredFields } from "@page/controls/records/storedFields";
import { CronJobStatus } from "@page/data/model/enumerations";
import type { CronJob } from "@page/data/model/integrations";
import type { CronSchedule } from "@page/data/model/nonModelTypes";
import { readJson } from "@page/data/records";
import { computeNextRun } from "./computeNextRun";

type JobField =
  | "name"
  | "description"
  | "forcedPrompt"
  | "agentID"
  | "customPromptID"
  | "isActive"
  | "executionConfig"
  | "notificationConfig"
  | "retryConfig"
  | "timezone"
  | "startDate"
  | "endDate";

/** The form's values. Some of them have no field. */
export interface JobValues extends Partial<Pick<CronJob, JobField>> {
  schedule: CronSchedule;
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
    executionConfig: { timeout: 300, priority: "MEDIUM" },
    retryConfig: { maxRetries: 3, retryInterval: 60 },
  };
}

/**
 * The form's values for a job. Some fields may be JSON text, which is parsed here. Otherwise the form would refuse it
 * without a field to show why.
 */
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

const jsonText = (value: unknown) =>
  (value && typeof value === "object" ? JSON.stringify(value) : (value ?? null)) as string | null;

/** The fields to store after a change. Fields that the form doesn't hold are not sent. */
export function fieldsOf(values: JobValues) {
  const { executionConfig } = values;
  const { timezone: _, ...schedule }: JobValues["schedule"] & { timezone?: unknown } = values.schedule;
  return {
    name: values.name,
    description: values.description,
    forcedPrompt: values.forcedPrompt,
    agentID: values.agentID,
    customPromptID: values.customPromptID,
    schedule,
    isActive: values.isActive,
    status: values.isActive ? CronJobStatus.ACTIVE : CronJobStatus.PAUSED,
    nextRunAt: computeNextRun(schedule, values.startDate),
    executionConfig: executionConfig && {
      ...executionConfig,
      inputParameters: jsonText(executionConfig.inputParameters),
      webhookHeaders: jsonText(executionConfig.webhookHeaders),
    },
    notificationConfig: values.notificationConfig,
    retryConfig: values.retryConfig,
    timezone: values.timezone,
    startDate: values.startDate,
    endDate: values.endDate,
  } satisfies StoredFields<CronJob, keyof JobValues>;
}

/** The fields of a new job. Those without a value are stored as null. */
export function fieldsToCreate(values: JobValues) {
  const { schedule, startDate, endDate, executionConfig, notificationConfig, retryConfig, ...fields } =
    fieldsOf(values);
  return {
    ...fields,
    startDate: startDate || null,
    endDate: endDate || null,
    schedule: {
      ...schedule,
      interval: schedule.interval || null,
      cronExpression: schedule.cronExpression || null,
      dayOfWeek: schedule.dayOfWeek ?? null,
      dayOfMonth: schedule.dayOfMonth ?? null,
      hour: schedule.hour ?? null,
      minute: schedule.minute ?? null,
    },
    executionConfig: executionConfig && {
      ...executionConfig,
      timeout: executionConfig.timeout || null,
      maxDuration: executionConfig.maxDuration || null,
      priority: executionConfig.priority || null,
      inputParameters: executionConfig.inputParameters || null,
      outputFormat: executionConfig.outputFormat || null,
      webhookUrl: executionConfig.webhookUrl || null,
      webhookHeaders: executionConfig.webhookHeaders || null,
    },
    notificationConfig: notificationConfig && {
      ...notificationConfig,
      onSuccess: notificationConfig.onSuccess || false,
      onFailure: notificationConfig.onFailure || false,
      onStart: notificationConfig.onStart || false,
      emailRecipients: notificationConfig.emailRecipients || null,
      communicationServiceID: notificationConfig.communicationServiceID || null,
    },
    retryConfig: retryConfig && {
      ...retryConfig,
      maxRetries: retryConfig.maxRetries ?? null,
      retryInterval: retryConfig.retryInterval || null,
      backoffMultiplier: retryConfig.backoffMultiplier || null,
      maxRetryInterval: retryConfig.maxRetryInterval || null,
    },
  };
}
