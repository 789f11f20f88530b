import { AppCharts } from "./AppCharts";

const months = ["May", "June", "July", "August", "September"];
const requests = {
  labels: months,
  datasets: [
    { label: "Answerer", data: [12, 19, 31, 25, 42], backgroundColor: "#1db8c6", borderColor: "#1db8c6" },
    { label: "Generator", data: [7, 4, 18, 22, 20], backgroundColor: "#5086c6", borderColor: "#5086c6" },
  ],
};
const shares = {
  labels: ["Answerer", "Generator", "Parser"],
  datasets: [{ label: "Requests", data: [12.5, 7, 3], backgroundColor: ["#1db8c6", "#5086c6", "#df8243"] }],
};

export const Bars = () => <AppCharts.AppBarChart dataset={requests} maxHeight={300} />;
export const LyingBars = () => <AppCharts.AppBarChart dataset={requests} maxHeight={300} vertical={false} />;
export const Doughnut = () => <AppCharts.AppDoughnut dataset={shares} maxHeight={300} isSumRequired />;
export const ColoursOfTheGround = () => (
  <AppCharts.AppBarChart
    height={200}
    dataset={{
      labels: months,
      datasets: ["#ffffff", "#202021", "#1db8c6"].map((backgroundColor) => ({
        label: backgroundColor,
        data: [12, 19, 31, 25, 42],
        backgroundColor,
      })),
    }}
  />
);
export const GivenHeight = () => (
  <div style={{ display: "flex", gap: 15 }}>
    {[
      <AppCharts.AppBarChart key="bars" dataset={requests} height={200} />,
      <AppCharts.AppDoughnut key="ring" dataset={shares} height={200} />,
    ].map((chart) => (
      <div key={chart.key} style={{ flex: 1, minWidth: 0 }}>
        {chart}
      </div>
    ))}
  </div>
);
export const Line = () => <AppCharts.AppLineChart dataset={requests} />;
export const SmallNumbers = () => (
  <AppCharts.AppBarChart
    maxHeight={200}
    dataset={{ labels: ["Score", "Passed"], datasets: [{ label: "Run", data: [0.5, 3], backgroundColor: "#1db8c6" }] }}
  />
);
export const NoData = () => <AppCharts.AppBarChart maxHeight={200} />;
