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
