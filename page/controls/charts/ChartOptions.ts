import type { ThemeHandle } from "@kit/foundation/theme/theme";
import type { ChartOptions as LibraryOptions } from "chart.js";

type BarOptions = LibraryOptions<"bar">;

const verticalBarOptions = ({ currentTheme }: ThemeHandle): BarOptions => ({
  elements: { bar: { borderWidth: 2 } },
  responsive: true,
  plugins: {
    title: { display: false },
    legend: { labels: { color: currentTheme.theme.font_color } },
  },
});

const horizontalBarOptions = (theme: ThemeHandle): BarOptions => ({ ...verticalBarOptions(theme), indexAxis: "y" });

/** The presets of bar charts. */
export const ChartOptions = { horizontalBarOptions, verticalBarOptions };
