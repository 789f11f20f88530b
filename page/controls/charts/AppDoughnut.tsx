import { useTheme } from "@kit/foundation/theme/theme";
import { ChartView, type ChartViewProps } from "./ChartView";

export interface AppDoughnutProps extends Pick<ChartViewProps<"doughnut">, "dataset" | "maxHeight" | "height"> {
  /** Accepted without effect. For other options, use `ChartView`. */
  options?: ChartViewProps<"doughnut">["options"];
  /** Shows the values as costs in the tooltips. */
  isSumRequired?: boolean;
}

export function AppDoughnut({ dataset, maxHeight, height, isSumRequired = false }: AppDoughnutProps) {
  const { theme } = useTheme().currentTheme;
  return (
    <ChartView
      type="doughnut"
      dataset={dataset}
      maxHeight={maxHeight}
      height={height}
      options={{
        responsive: true,
        plugins: {
          legend: { position: "top", labels: { color: theme.font_color } },
          title: { display: false },
          tooltip: { callbacks: { footer: ([slice]) => (isSumRequired ? `Cost: ${slice?.raw}€` : "") } },
        },
      }}
    />
  );
}
