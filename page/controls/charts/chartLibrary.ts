import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  DoughnutController,
  Filler,
  Legend,
  LinearScale,
  LineController,
  LineElement,
  LogarithmicScale,
  PointElement,
  Title,
  Tooltip,
} from "chart.js";

Chart.register(CategoryScale, LinearScale, LogarithmicScale);
Chart.register(BarController, BarElement, DoughnutController, ArcElement, LineController, LineElement, PointElement);
Chart.register(Title, Tooltip, Legend, Filler);

/** Reads the theme's colour whenever a chart is drawn, because a canvas can't use custom properties. */
const themeColour = (token: string) => () => getComputedStyle(document.documentElement).getPropertyValue(`--${token}`);

Chart.defaults.font.family = 'normalFont, "Inter Variable", Inter, system-ui, sans-serif';
Chart.defaults.font.size = 14;
Chart.defaults.color = themeColour("darkGrey");
Chart.defaults.borderColor = themeColour("grey");
Chart.defaults.elements.arc.borderColor = themeColour("backgroundColor");
// Bars need a border, because their colours are computed from ids and may look like the background.
Chart.defaults.elements.bar.borderColor = () => `color-mix(in srgb, ${themeColour("font_color")()} 35%, transparent)`;
Object.assign(Chart.defaults.plugins.legend.labels, {
  boxWidth: 10,
  boxHeight: 10,
  useBorderRadius: true,
  borderRadius: 5,
  padding: 15,
});
if (matchMedia("(prefers-reduced-motion: reduce)").matches) Chart.defaults.animation = false;
Chart.defaults.set("scale", { ticks: { precision: 0 } });

export { Chart as default } from "react-chartjs-2";
