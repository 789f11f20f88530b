import { AppForm } from "@kit/forms/AppForm";
import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormSection } from "@kit/forms/AppFormSection";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { renewValues } from "@kit/forms/renewValues";
import { Assets } from "@kit/foundation/Assets";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import { readJson } from "@page/data/records";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useWorkspaceUpdate } from "@page/state/useWorkspaceUpdate";
import { useMemo } from "react";
import { object, string } from "yup";
import { SettingsColumn } from "./SettingsColumn";

const basicFields = {
  primaryColor: "Primary Color",
  secondaryColor: "Secondary Color",
  tertiaryColor: "Tertiary Color",
  primaryTextColor: "Primary text color",
  primaryBorderColor: "Primary border color",
  lineColor: "Line Color",
};
const plotFields = {
  plotPrimaryColor: "Plot Primary Color",
  plotSecondaryColor: "Plot Secondary Color",
  plotTertiaryColor: "Plot Tertiary Color",
  xyBackgroundColor: "XY Background Color",
};
type Palette = { [Field in keyof typeof basicFields | keyof typeof plotFields]?: string };

const panels = [
  { title: "Basic color settings", icon: Assets.icons.art, fields: basicFields, isOpen: true },
  { title: "Plot color settings", icon: Assets.icons.charting, fields: plotFields, isOpen: false },
];

const colour = string().matches(/^#(?:[\da-f]{3}|[\da-f]{6})$/i, {
  message: "Invalid hex color",
  excludeEmptyString: true,
});
const paletteSchema = object(
  Object.fromEntries(Object.keys({ ...basicFields, ...plotFields }).map((field) => [field, colour])),
);

const placeholderOf = (field: string, label: string) =>
  `${field === "xyBackgroundColor" ? "Plot Background Color" : label} (hex)`;

const paletteOf = (stored: unknown) => readJson<Palette>(stored) ?? {};

/** The colours of the diagrams in this workspace's answers. */
export function ChartingPaletteSection() {
  const stored = useAppHelpers().getActiveWorkspace()?.customChartingConfig;
  const palette = useMemo(() => paletteOf(stored), [stored]);
  const update = useWorkspaceUpdate({
    saved: "Charting palette updated",
    failed: "Charting palette could not be updated",
  });
  return (
    <SettingsColumn>
      <ChartingPaletteForm
        initialValues={palette}
        onSubmit={(values) =>
          update("customChartingConfig", (held) =>
            JSON.stringify(renewValues(palette, paletteOf(held.customChartingConfig), values)),
          )
        }
      />
    </SettingsColumn>
  );
}

interface ChartingPaletteFormProps {
  initialValues: Palette;
  onSubmit: (values: Palette) => unknown;
}

const ChartingPaletteForm = ({ initialValues, onSubmit }: ChartingPaletteFormProps) => (
  <AppForm
    initialValues={initialValues}
    enableReinitialize
    validationSchema={paletteSchema}
    onSubmit={onSubmit}
    style={{ gap: 10 }}
  >
    {panels.map(({ title, icon, fields, isOpen }) => (
      <AppFormSection key={title} title={title} icon={icon} fields={fields} isExpandedOnLoad={isOpen}>
        {Object.entries(fields).map(([field, label]) => (
          <AppFormField
            key={field}
            name={field}
            label={label}
            showTextInputLabel
            placeholder={placeholderOf(field, label)}
          />
        ))}
      </AppFormSection>
    ))}
    <AppFormFooter>
      <ThemedSubmitButton title="Save" />
    </AppFormFooter>
  </AppForm>
);
