import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppTab } from "@kit/layout/AppTab";
import { HiddenText } from "@kit/text/HiddenText";
import { useRoutedTab } from "@page/state/useRoutedTab";
import { ConsumptionCharts, type ConsumptionChartsProps } from "./ConsumptionCharts";
import { KnowledgeHubDashboard, type KnowledgeHubDashboardProps } from "./KnowledgeHubDashboard";
import { MonthStepper, type MonthStepperProps } from "./MonthStepper";

const overviewTab = { key: "second", title: "Overview", routeId: "model" };
const usageTab = { key: "first", title: "Usage", routeId: "usage" };

interface DashboardViewProps extends ConsumptionChartsProps, KnowledgeHubDashboardProps, MonthStepperProps {
  isAdmin: boolean;
}

export function DashboardView({ isAdmin, ...values }: DashboardViewProps) {
  const tabs = isAdmin ? ([overviewTab, usageTab] as const) : ([overviewTab] as const);
  const { selectedTab, handleTabChange } = useRoutedTab(tabs, "dashboard");
  return (
    <AppBaseScreen contentContainerStyle={{ padding: "var(--space_s) 20px 40px" }}>
      <HiddenText as="h2">{selectedTab.title}</HiddenText>
      <AppTab
        routes={tabs}
        initialIndex={tabs.findIndex(({ key }) => key === selectedTab.key)}
        onTabChange={handleTabChange}
        rowEnd={selectedTab === usageTab && <MonthStepper {...values} />}
        renderSceneObject={{
          second: () => <KnowledgeHubDashboard {...values} />,
          first: () => <ConsumptionCharts {...values} />,
        }}
      />
    </AppBaseScreen>
  );
}
