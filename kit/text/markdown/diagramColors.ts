import type { AppTheme } from "@kit/foundation/theme/themeTokens";

/** The colours of an agent's charts, as its settings hold them; kept as JSON text or as a record. */
export type ChartingConfig = Readonly<Record<string, unknown>> | string | null;

/** The renderer's colour variables. What the agent's settings name goes before the theme. */
export function diagramColors({ theme }: AppTheme, config?: ChartingConfig) {
  const colors = readConfig(config);
  const chosen = (name: string, otherwise: string) => {
    const color = colors[name];
    return typeof color === "string" && color ? color : otherwise;
  };
  const ink = theme.font_color;
  const inChart = (name: string) => [name, chosen(name, ink)];
  const palette = [
    chosen("plotPrimaryColor", "#1db8c6"),
    chosen("plotSecondaryColor", "#E95E0B"),
    chosen("plotTertiaryColor", "#28c552"),
    "#f10b0b",
  ];
  const isInkLight = ink === "white";
  const [first = "", second = "", third = "", ...others] = isInkLight ? deepColors : brightColors;
  const parts = [
    chosen("primaryColor", first),
    chosen("secondaryColor", second),
    chosen("tertiaryColor", third),
    ...others,
  ];
  const ofParts = parts.flatMap((color, i) => [
    [`pie${i + 1}`, color],
    [`cScale${i}`, color],
    [`cScaleLabel${i}`, ink],
    [`fillType${i}`, color],
    [`git${i}`, color],
    [`gitBranchLabel${i}`, ink],
    [`venn${i + 1}`, color],
  ]);
  const quadrants = [1, 2, 3, 4].flatMap((n) => [
    [`quadrant${n}Fill`, theme.lightGrey],
    [`quadrant${n}TextFill`, theme.primary],
  ]);
  return {
    background: theme.backgroundColor,
    primaryColor: chosen("primaryColor", theme.primary),
    primaryTextColor: ink,
    primaryBorderColor: chosen("primaryBorderColor", theme.primary),
    lineColor: chosen("lineColor", theme.darkGrey),
    secondaryColor: chosen("secondaryColor", theme.mediumGrey),
    tertiaryColor: chosen("tertiaryColor", theme.lightGrey),
    edgeLabelBackground: theme.backgroundColor,
    fontSize: `${theme.small_font_size}px`,
    ...Object.fromEntries(ofParts),
    pieOpacity: "1",
    pieStrokeColor: theme.backgroundColor,
    pieOuterStrokeColor: theme.backgroundColor,
    activeTaskBkgColor: parts[0],
    doneTaskBkgColor: isInkLight ? theme.mediumGrey : "lightgrey",
    critBkgColor: parts[3],
    taskTextClickableColor: ink,
    rowOdd: theme.backgroundColor,
    rowEven: theme.lightGrey,
    commitLabelColor: ink,
    commitLabelBackground: theme.lightGrey,
    ...Object.fromEntries(quadrants),
    quadrantPointFill: theme.primary,
    quadrantPointTextFill: theme.primary,
    quadrantXAxisTextFill: ink,
    quadrantYAxisTextFill: ink,
    quadrantInternalBorderStrokeFill: theme.darkGrey,
    quadrantExternalBorderStrokeFill: theme.darkGrey,
    quadrantAxisLineStrokeFill: ink,
    quadrantPointStrokeFill: ink,
    quadrantTitleFill: ink,
    xyChart: {
      backgroundColor: chosen("xyBackgroundColor", theme.transparent),
      ...Object.fromEntries(chartInks.map(inChart)),
      plotColorPalette: palette.join(","),
    },
  };
}

/** The parts of a chart differ in colour, and each can be read with the theme's ink on it. */
const deepColors =
  "#0d7883 #b5460a #1b7a35 #c4281c #7a4fc0 #8a6400 #2b69c9 #b5377a #62711a #587083 #1b7a63 #8d4a8f".split(" ");
const brightColors =
  "#1db8c6 #f28c4c #5fcb7d #f0736a #b694f0 #e6b93c #7eaef5 #ee8fbd #b3c04a #a3b8c9 #6fd3b8 #d79ad9".split(" ");

const chartInks = [
  "titleColor",
  "xAxisLabelColor",
  "yAxisLabelColor",
  "xAxisTitleColor",
  "yAxisTitleColor",
  "xAxisLineColor",
  "yAxisLineColor",
  "xAxisTickColor",
  "yAxisTickColor",
];

function readConfig(config: ChartingConfig | undefined): Readonly<Record<string, unknown>> {
  if (typeof config !== "string") return config ?? {};
  try {
    return JSON.parse(config) ?? {};
  } catch {
    return {};
  }
}
