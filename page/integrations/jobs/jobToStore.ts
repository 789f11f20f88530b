import { CronJobStatus } from "@page/data/model/enumerations";
import type { CronJob } from "@page/data/model/integrations";
import type { PropertyUpdate } from "@page/data/services/recordOperations";
import { computeNextRun } from "./computeNextRun";
import type { JobValues } from "./JobValues";

/** The form's values as the platform keeps them. */
function storedFields(values: JobValues) {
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

/** What the form does not hold is not sent. */
export function jobChanges(values: JobValues): PropertyUpdate<CronJob>[] {
  const { timezone: _, ...schedule } = values.schedule as JobValues["schedule"] & { timezone?: unknown };
  const fields = storedFields({ ...values, schedule });
  return updatedFields
    .filter((property) => fields[property] !== undefined)
    .map((property) => ({ property, value: fields[property] }) as PropertyUpdate<CronJob>);
}

export function jobToCreate(values: JobValues, workspaceID: string): CronJob {
  const { schedule, executionConfig, notificationConfig, retryConfig, ...fields } = storedFields(values);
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
