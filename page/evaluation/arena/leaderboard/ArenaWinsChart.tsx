import { useTheme } from "@kit/foundation/theme/theme";
import { ChartView, type ChartViewProps } from "@page/controls/charts/ChartView";

/** A ring that shows each agent's share of the wins. */
export function ArenaWinsChart({ dataset, maxHeight }: Pick<ChartViewProps<"doughnut">, "dataset" | "maxHeight">) {
  const { theme } = useTheme().currentTheme;
  return (
    <ChartView
      type="doughnut"
      dataset={dataset}
      maxHeight={maxHeight}
      options={{
        responsive: true,
        cutout: "65%",
        plugins: {
          // With many agents the legend is cut, so that the ring stays large.
          legend: { position: "bottom", maxHeight: 200, labels: { color: theme.font_color } },
          title: {
            display: true,
            text: "Wins by agents",
            color: theme.font_color,
            font: { size: 20, weight: "bold" },
            padding: { bottom: 20 },
          },
        },
      }}
    />
  );
}
