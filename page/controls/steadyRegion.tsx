import { useSteadyRecord } from "@kit/foundation/useSteadyRecord";
import { type ComponentType, memo } from "react";

/** A part of the screen that a streaming answer does not draw again: only a changed value of its own does. */
export function steadyRegion<Props extends object>(Region: ComponentType<Props>) {
  const Drawn = memo(Region) as unknown as ComponentType<Props>;
  return (props: Props) => <Drawn {...useSteadyRecord(props)} />;
}
