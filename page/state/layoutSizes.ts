/** Pixels. Each width separates other layouts, so they are not one. */
export const layoutSizes = {
  appButtonHeight: 30,
  /** What the main layout keeps free beside the content. */
  sideMenuWidth: 65,
  /** The side menu stays open in wider windows; sections stand side by side from this width on. */
  screenResponsiveWidth: 888,
  chartMaxHeight: 600,
} as const;
