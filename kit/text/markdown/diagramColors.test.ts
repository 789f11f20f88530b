import { darkTheme } from "@kit/foundation/theme/themeTokens";
import { expect, it } from "vitest";
import { diagramColors } from "./diagramColors";

it.each([
  { config: undefined, palette: "#1db8c6,#E95E0B,#28c552,#f10b0b" },
  { config: { plotPrimaryColor: "#000000", plotSecondaryColor: "" }, palette: "#000000,#E95E0B,#28c552,#f10b0b" },
  { config: '{"plotTertiaryColor":"red"}', palette: "#1db8c6,#E95E0B,red,#f10b0b" },
  { config: "not JSON", palette: "#1db8c6,#E95E0B,#28c552,#f10b0b" },
])("draws charts of $config in $palette", ({ config, palette }) => {
  expect(diagramColors(darkTheme, config).xyChart.plotColorPalette).toBe(palette);
});

it("leaves the texts' colour to the theme", () => {
  expect(diagramColors(darkTheme, { primaryTextColor: "red" }).primaryTextColor).toBe("white");
});
