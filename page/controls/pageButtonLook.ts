import type { AppButtonProps } from "@kit/buttons/AppButton";
import { layoutSizes } from "@page/state/layoutSizes";

type ButtonStyles = Pick<AppButtonProps, "style" | "wrapperStyle" | "btnContentStyle" | "btnLabelStyle">;

interface ButtonLayout extends ButtonStyles {
  hasIcon: boolean;
  paddingLeft?: number;
  paddingRight?: number;
}

/** The frame of all buttons of the page. The caller's own styles override it. */
export function pageButtonLook({ hasIcon, paddingLeft = 0, paddingRight = 0, ...styles }: ButtonLayout): ButtonStyles {
  return {
    style: {
      height: layoutSizes.appButtonHeight,
      width: "auto",
      marginLeft: 10,
      marginRight: 10,
      boxShadow: "none",
      ...styles.style,
    },
    wrapperStyle: { width: "fit-content", minWidth: 150, ...styles.wrapperStyle },
    btnContentStyle: {
      // An icon's box is higher than the frame.
      minHeight: 0,
      paddingLeft,
      paddingRight: hasIcon ? 20 : paddingRight,
      ...styles.btnContentStyle,
    },
    btnLabelStyle: {
      paddingInline: hasIcon ? 0 : 10,
      overflow: "hidden",
      textOverflow: "ellipsis",
      whiteSpace: "nowrap",
      ...styles.btnLabelStyle,
    },
  };
}
