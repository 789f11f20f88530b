import { useTheme } from "@kit/foundation/theme/theme";
import { AppCharts } from "@page/controls/charts/AppCharts";
import { layoutSizes } from "@page/state/layoutSizes";
import { useAppHelpers } from "@page/state/useAppHelpers";
import type { ChartOptions } from "chart.js";
import type { ReactNode } from "react";
import type { BreakdownEntry } from "./breakdowns";
import css from "./Dashboard.module.css";
import { DashboardPlaceholder, DashboardSectionCard, FailedChart } from "./DashboardSectionCard";
import { documentTypes } from "./documentTypes";
import { valueAxis } from "./valueAxis";

interface Loading {
  isLoading: boolean;
  hasFailed: boolean;
  tryAgain: () => void;
}

export interface KnowledgeHubDashboardProps {
  topicsBreakDown?: BreakdownEntry[];
  topicsLoading: Loading;
  /** The sentiments. */
  intentsBreakDown?: BreakdownEntry[];
  /** The keywords. */
  nersBreakDown?: BreakdownEntry[];
  trainingLoading: Loading;
  /** In the order of `documentTypes`. */
  documentsBreakdown?: number[];
  documentsLoading: Loading;
}

/** What is in a workspace's knowledge hub. */
export function KnowledgeHubDashboard(props: KnowledgeHubDashboardProps) {
  const { topicsBreakDown, topicsLoading, documentsBreakdown, documentsLoading, trainingLoading } = props;
  const isTrained = useAppHelpers().isNLPModelTrained();
  const hasDocuments = documentsBreakdown?.some((count) => count > 0);

  return (
    <div className={css.cards}>
      <DashboardSectionCard title="Topics">
        {topicsBreakDown?.length ? (
          <Bars entries={topicsBreakDown} />
        ) : (
          <Nothing
            {...topicsLoading}
            caption="Create your first topic under settings and associate a document to it to see the results here."
          />
        )}
      </DashboardSectionCard>
      <DashboardSectionCard title="Documents by type" isFetchInProgress={documentsLoading.isLoading}>
        {hasDocuments ? (
          <Documents counts={documentsBreakdown ?? []} />
        ) : (
          <Nothing {...documentsLoading} caption="Create your first document to see the results here." />
        )}
      </DashboardSectionCard>
      <DashboardSectionCard title="Sentiments">
        {isTrained && props.intentsBreakDown ? (
          <Bars entries={props.intentsBreakDown} />
        ) : (
          <Nothing
            {...trainingLoading}
            caption="Create your first document setting an intent and run nlp training to see the results here."
          />
        )}
      </DashboardSectionCard>
      <DashboardSectionCard title="Keywords">
        {isTrained && props.nersBreakDown ? (
          <Bars entries={props.nersBreakDown} />
        ) : (
          <Nothing
            {...trainingLoading}
            caption="Create your first document setting an NER and run nlp training to see the results here."
          />
        )}
      </DashboardSectionCard>
    </div>
  );
}

/** Shown in place of a chart without entries. The caption only appears once it is certain that there are none. */
function Nothing({ isLoading, hasFailed, tryAgain, caption }: Loading & { caption: string }): ReactNode {
  if (isLoading) return null;
  return hasFailed ? <FailedChart onRetry={tryAgain} /> : <DashboardPlaceholder subCaption={caption} />;
}

function Documents({ counts }: { counts: number[] }) {
  const { theme } = useTheme().currentTheme;
  return (
    <AppCharts.AppDoughnut
      dataset={{
        labels: documentTypes.map(({ label }) => label),
        datasets: [
          {
            label: "Documents",
            data: counts,
            backgroundColor: [theme.primary, theme.orange, theme.green, theme.blue, theme.purple, theme.red],
          },
        ],
      }}
      height="100%"
      maxHeight={layoutSizes.chartMaxHeight}
    />
  );
}

/** In characters. The tooltip shows the whole name. */
const longestName = 22;
/** In pixels. Browsers limit the height of a canvas. */
const longestChart = 15_000;

/** A bar for each entry. When there are many, they scroll inside the card. */
function Bars({ entries }: { entries: BreakdownEntry[] }) {
  const { theme } = useTheme().currentTheme;
  const counts = entries.map(({ count }) => count);
  const options: ChartOptions<"bar"> = {
    indexAxis: "y",
    interaction: { mode: "index", axis: "y", intersect: false },
    plugins: { title: { display: false }, legend: { display: false } },
    scales: {
      x: valueAxis(counts, theme),
      y: {
        grid: { display: false },
        ticks: {
          color: theme.font_color,
          autoSkip: false,
          callback(index) {
            const name = this.getLabelForValue(Number(index));
            return name.length > longestName ? `${name.slice(0, longestName)}…` : name;
          },
        },
      },
    },
  };
  return (
    <AppCharts.AppBarChart
      vertical={false}
      dataset={{
        labels: entries.map(({ name }) => name),
        datasets: [
          {
            label: "Records",
            data: counts,
            backgroundColor: entries.map(({ color }) => color),
            borderRadius: 10,
            maxBarThickness: 50,
          },
        ],
      }}
      options={options}
      height={`max(100%, ${Math.min(entries.length * 28, longestChart)}px)`}
    />
  );
}
