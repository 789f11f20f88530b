import { AppLoader } from "@kit/controls/AppLoader";
import { AppView } from "@kit/foundation/AppView";
import type { ChartData, ChartOptions, ChartType } from "chart.js";
import { type ComponentProps, lazy, Suspense } from "react";

const Chart = lazy(() => import("./chartLibrary"));

export interface ChartViewProps<Type extends ChartType> extends Omit<ComponentProps<"canvas">, "ref"> {
  type: Type;
  dataset?: ChartData<Type>;
  options?: ChartOptions<Type>;
  maxHeight?: number;
}

const noData = { labels: [], datasets: [] };

/** Any chart, as wide as the place it is given. */
export function ChartView<Type extends ChartType>({
  dataset = noData,
  maxHeight,
  style,
  ...rest
}: ChartViewProps<Type>) {
  return (
    <AppView>
      <Suspense fallback={<AppLoader />}>
        <Chart
          data={dataset as ChartData}
          style={{ borderRadius: 10, maxHeight, ...style }}
          aria-label={describeData(dataset as ChartData)}
          {...(rest as { type: ChartType; options?: ChartOptions })}
        />
      </Suspense>
    </AppView>
  );
}

/** What the chart shows, for those who cannot see it. */
function describeData({ labels = [], datasets }: ChartData): string {
  const lines = datasets.map((series) => {
    const points = series.data.map((value, index) => `${labels[index] ?? index + 1} ${value}`);
    return `${series.label ?? ""}: ${points.join(", ")}`;
  });
  return lines.join("; ") || "No data";
}
