import { layoutSizes } from "@page/state/layoutSizes";

/** Presets that screens spread into a control ahead of their own properties. */
export const ControlStyles = {
  /** The compact buttons of screen headers. */
  minifiedButtonStyle: {
    btnContentStyle: { paddingLeft: 0, paddingRight: 0 },
    style: { height: layoutSizes.appButtonHeight, width: 150, marginLeft: 0 },
    btnLabelStyle: { fontSize: 14 },
  },
  /** Buttons that throw something away have no background, and their text is in line with the labels above. */
  removalButtonStyle: {
    style: { marginLeft: 0, maxWidth: "none" },
    wrapperStyle: { alignSelf: "flex-start", minWidth: 0, marginLeft: 5 },
    btnLabelStyle: { paddingInline: 5 },
  },
} as const;
