import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import { layoutSizes } from "@page/state/layoutSizes";

/** Sizes for screens whose content lies below an expander. A public name, kept on purpose. */
export function useResponsiveLayout() {
  const isLargeScreen = useIsWiderThan(layoutSizes.screenResponsiveWidth - 1);
  return { isLargeScreen, marginLeftUnderAppExpander: isLargeScreen ? 42 : 0 };
}
