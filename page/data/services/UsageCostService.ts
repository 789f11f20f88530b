import { askAsUser } from "./platformRest";

/** What one agent has used in one kind of request. */
export interface RequestUse {
  agentID?: string | null;
  sentences?: number | null;
  artifactsNumber?: number | null;
}

/** What a workspace has used in a month. */
export interface MonthlyCostReport {
  apiUsage?: {
    perDay?: { date: string; requests: number }[];
    /** By day ("2026-12-03") and kind of request. */
    perDayAndType?: Record<string, Record<string, RequestUse[]>>;
  };
  trainingUsage?: {
    /** By time ("2026-12-03T08:00:00Z") and base model. */
    perDayAndType?: Record<string, Record<string, { duration?: number }>>;
  };
}

export const UsageCostService = {
  /** `month` counts from 1. */
  getCosts: (call: { workspaceId: string; month: number; year: number }) =>
    askAsUser<MonthlyCostReport>("GET", "/billing/monthCosts", call),
};
