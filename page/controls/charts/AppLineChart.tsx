import type { ChartOptions } from "chart.js";
import { ChartView, type ChartViewProps } from "./ChartView";

export const options: ChartOptions<"line"> = {
  responsive: true,
  plugins: { legend: { display: false, position: "right" }, title: { display: false } },
};

export const AppLineChart = ({ dataset }: Pick<ChartViewProps<"line">, "dataset">) => (
  <ChartView type="line" dataset={dataset} options={options} />
);
