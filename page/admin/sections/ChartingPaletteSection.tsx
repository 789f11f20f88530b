import { AppForm } from "@kit/forms/AppForm";
import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormSection } from "@kit/forms/AppFormSection";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { Assets } from "@kit/foundation/Assets";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import { readJson } from "@page/data/records";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useWorkspaceUpdate } from "@page/state/useWorkspaceUpdate";
import { useMemo } from "react";
import { object, string } from "yup";
import css from "./section.module.css";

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

/** The colours of the diagrams in this workspace's answers. */
export function ChartingPaletteSection() {
  const stored = useAppHelpers().getActiveWorkspace()?.customChartingConfig;
  const palette = useMemo(() => readJson<Palette>(stored) ?? {}, [stored]);
  const update = useWorkspaceUpdate({
    saved: "Charting palette updated",
    failed: "Charting palette could not be updated",
  });
  return (
    <div className={css.section}>
      <ChartingPaletteForm
        initialValues={palette}
        onSubmit={(values) => update("customChartingConfig", JSON.stringify(values))}
      />
    </div>
  );
}

interface ChartingPaletteFormProps {
  initialValues: Palette;
  onSubmit: (values: Palette) => unknown;
}

const ChartingPaletteForm = ({ initialValues, onSubmit }: ChartingPaletteFormProps) => (
  <AppForm initialValues={initialValues} enableReinitialize validationSchema={paletteSchema} onSubmit={onSubmit}>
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
