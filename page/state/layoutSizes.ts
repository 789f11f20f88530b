/** In pixels. Each width separates two other layouts, so they are not one value. */
export const layoutSizes = {
  appButtonHeight: 30,
  /** The room that the main layout keeps free for the side menu. */
  sideMenuWidth: 65,
  /** In windows wider than this the side menu stays open and sections stand side by side. */
  screenResponsiveWidth: 888,
  chartMaxHeight: 600,
} as const;
