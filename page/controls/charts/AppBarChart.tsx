import { useTheme } from "@kit/foundation/theme/theme";
import { ChartOptions } from "./ChartOptions";
import { ChartView, type ChartViewProps } from "./ChartView";

export interface AppBarChartProps extends Omit<ChartViewProps<"bar">, "type"> {
  vertical?: boolean;
}

/** A chart with vertical or horizontal bars. Each member of `options` replaces the whole member of the preset. */
export function AppBarChart({ vertical = true, options, ...rest }: AppBarChartProps) {
  const theme = useTheme();
  const preset = vertical ? ChartOptions.verticalBarOptions(theme) : ChartOptions.horizontalBarOptions(theme);
  return <ChartView type="bar" options={{ ...preset, ...options }} {...rest} />;
}
