import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import dayjs from "dayjs";
import { useState } from "react";
import { DashboardView } from "./DashboardView";
import { useDocumentCounts, useTopics, useTrainingResult } from "./useKnowledge";
import { useMonthlyUsage } from "./useMonthlyUsage";

const autoFinetuner = { id: "auto_finetuner", label: "Auto Finetuner", mode: "chatter" };

/** The dashboard: what is in the workspace's knowledge hub, and what the workspace has used in a month. */
export function DashboardContainer() {
  const { agents } = useAppStateManager().state;
  const [selectedDate, setSelectedDate] = useState(() => new Date());
  return (
    <DashboardView
      isAdmin={useAppHelpers().isUserAdmin()}
      selectedDate={selectedDate}
      // A change by 0 loads the same month again.
      changeMonthByUnit={(months) => setSelectedDate((date) => dayjs(date).add(months, "month").toDate())}
      displayedAgents={[...(agents ?? []), autoFinetuner]}
      {...useMonthlyUsage(selectedDate)}
      {...useDocumentCounts(selectedDate)}
      {...useTopics()}
      {...useTrainingResult()}
    />
  );
}
