import { array, boolean, mixed, number, object, string } from "yup";

const optionalNumber = (label: string) =>
  number()
    .nullable()
    .transform((value, typed) => (typed === "" ? null : value))
    .label(label);
const optionalText = (label: string) => string().nullable().label(label);
const optionalFlag = (label: string) => boolean().nullable().label(label);
const optionalRecord = (label: string) =>
  mixed<object>()
    .nullable()
    .label(label)
    .test("record", `${label} must be a record`, (value) => value == null || typeof value === "object");

export const jobSchema = object({
  name: string().required().max(255).label("Name"),
  description: optionalText("Description").max(2048),
  forcedPrompt: optionalText("Forced Prompt").max(1024),
  agentID: string().required().label("Agent"),
  customPromptID: optionalText("Prompt").test(
    "prompt",
    "Either select a prompt or provide a forced prompt",
    (promptID, { parent }) => Boolean(promptID?.trim() || parent.forcedPrompt?.trim()),
  ),
  timezone: string().required().label("Timezone"),
  schedule: object({
    frequency: string().required().label("Frequency"),
    interval: optionalNumber("Interval").min(1),
    cronExpression: optionalText("Cron Expression"),
    dayOfWeek: optionalNumber("Day of Week").min(0).max(6),
    dayOfMonth: optionalNumber("Day of Month").min(1).max(31),
    hour: optionalNumber("Hour").min(0).max(23),
    minute: optionalNumber("Minute").min(0).max(59),
  }),
  startDate: optionalText("Start Date"),
  endDate: optionalText("End Date"),
  isActive: optionalFlag("Active"),
  executionConfig: object({
    timeout: optionalNumber("Timeout").min(1),
    maxDuration: optionalNumber("Max Duration").min(1),
    priority: optionalText("Priority"),
    inputParameters: optionalRecord("Input Parameters"),
    outputFormat: optionalText("Output Format"),
    webhookUrl: optionalText("Webhook URL").url(),
    webhookHeaders: optionalRecord("Webhook Headers"),
  }).nullable(),
  notificationConfig: object({
    onSuccess: optionalFlag("Notify on Success"),
    onFailure: optionalFlag("Notify on Failure"),
    onStart: optionalFlag("Notify on Start"),
    emailRecipients: array().of(string().email().required()).nullable().label("Email Recipients"),
    communicationServiceID: optionalText("Communication Service"),
  })
    .nullable()
    .default(undefined),
  retryConfig: object({
    maxRetries: optionalNumber("Max Retries").min(0).max(10),
    retryInterval: optionalNumber("Retry Interval").min(1),
    backoffMultiplier: optionalNumber("Backoff Multiplier").min(1),
    maxRetryInterval: optionalNumber("Max Retry Interval").min(1),
  })
    .nullable()
    .default(undefined),
});
