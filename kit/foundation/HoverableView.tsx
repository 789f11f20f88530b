import { type CSSProperties, type Ref, useImperativeHandle, useState } from "react";
import { AppView, type AppViewProps } from "./AppView";

export interface HoverableViewHandle {
  /** Gives the view another style until the pointer next comes or goes. */
  setStyles: (styles: CSSProperties | undefined) => void;
}

export interface HoverableViewProps extends Omit<AppViewProps, "ref"> {
  ref?: Ref<HoverableViewHandle>;
  /** Laid over `style` while the pointer is over the view. */
  onHover?: CSSProperties;
}

/** A view with another look under the pointer. */
export function HoverableView({ ref, onHover, style, onMouseEnter, onMouseLeave, ...rest }: HoverableViewProps) {
  const [isHovered, setIsHovered] = useState(false);
  const [givenStyles, setStyles] = useState<CSSProperties>();
  useImperativeHandle(ref, () => ({ setStyles }), []);
  function hover(isPointerOver: boolean) {
    setIsHovered(isPointerOver);
    setStyles(undefined);
  }
  return (
    <AppView
      {...rest}
      style={{ ...style, ...(givenStyles ?? (isHovered ? onHover : undefined)) }}
      onMouseEnter={(event) => {
        hover(true);
        onMouseEnter?.(event);
      }}
      onMouseLeave={(event) => {
        hover(false);
        onMouseLeave?.(event);
      }}
    />
  );
}
