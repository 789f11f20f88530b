import { inkOf } from "@kit/foundation/inkOf";
import { ActionButton } from "@page/controls/ActionButton";

interface RemovalButtonProps {
  title: string;
  isDisabled?: boolean;
  onPress: () => void;
}

/** What throws something away has no ground of its own; its text begins where the labels above it do. */
export const RemovalButton = (props: RemovalButtonProps) => (
  <ActionButton
    isDeletion
    fontColor={props.isDisabled ? undefined : inkOf("var(--red)")}
    style={{ marginLeft: 0, maxWidth: "none" }}
    wrapperStyle={{ alignSelf: "flex-start", minWidth: 0, marginLeft: 5 }}
    btnLabelStyle={{ paddingInline: 5 }}
    {...props}
  />
);
