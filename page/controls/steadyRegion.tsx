import { useSteadyRecord } from "@kit/foundation/useSteadyRecord";
import { type ComponentType, memo } from "react";

/**
 * Makes a component that is drawn again only when one of its own values changes, and not when an answer streams or
 * somebody types beside it.
 */
export function steadyRegion<Props extends object>(Region: ComponentType<Props>) {
  const Drawn = memo(Region) as unknown as ComponentType<Props>;
  return (props: Props) => <Drawn {...useSteadyRecord(props)} />;
}
