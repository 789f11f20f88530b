import { AppBarChart } from "./AppBarChart";
import { AppDoughnut } from "./AppDoughnut";
import { AppLineChart } from "./AppLineChart";

export const AppCharts = { AppBarChart, AppLineChart, AppDoughnut };
