import { Assets } from "@kit/foundation/Assets";
import { toastDefaults } from "./toastDefaults";

/** The settings of all toasts. `AppConstants` offers them, too. */
export const notificationConfig = {
  ...toastDefaults,
  animationType: "slide-in",
  successColor: "green",
  dangerColor: "red",
  warningColor: "orange",
  normalColor: "gray",
  icon: Assets.icons.ai,
  successIcon: Assets.icons.check,
  dangerIcon: Assets.icons.issue,
  warningIcon: Assets.icons.risk,
  textStyle: { fontSize: 16 },
} as const;
