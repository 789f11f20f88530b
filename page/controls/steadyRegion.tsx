import { useSteadyRecord } from "@kit/foundation/useSteadyRecord";
import { type ComponentType, memo } from "react";

/**
 * A part of the screen that is not drawn again while an answer streams or somebody types beside it: only a changed value
 * of its own does that.
 */
export function steadyRegion<Props extends object>(Region: ComponentType<Props>) {
  const Drawn = memo(Region) as unknown as ComponentType<Props>;
  return (props: Props) => <Drawn {...useSteadyRecord(props)} />;
}
