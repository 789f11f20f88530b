import { type CSSProperties, type Ref, useImperativeHandle, useRef, useState } from "react";
import { AppView, type AppViewProps } from "./AppView";

export interface HoverableViewHandle {
  /** Gives the view another style until the pointer enters or leaves it, or until its `style` changes. */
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
  const [given, setGiven] = useState<{ styles: CSSProperties | undefined; over: string | undefined }>();
  const latestStyle = useRef(style);
  latestStyle.current = style;
  useImperativeHandle(
    ref,
    () => ({ setStyles: (styles) => setGiven({ styles, over: JSON.stringify(latestStyle.current) }) }),
    [],
  );
  function hover(isPointerOver: boolean) {
    setIsHovered(isPointerOver);
    setGiven(undefined);
  }
  const isGivenValid = given && given.over === JSON.stringify(style);
  return (
    <AppView
      {...rest}
      style={{ ...style, ...(isGivenValid ? given.styles : isHovered && onHover) }}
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
