/*
 * Offers the available intents as checkboxes in a popup and reports each change as a complete new
 * list. It holds no state: a box is checked when some intent in intentProp has the style's label
 * as its name, so the caller has to store the list and pass it back for the box to change.
 */
import { Assets } from "@kit/foundation/Assets";
import { CheckItem } from "@kit/menus/CheckItem";
import { AppText } from "@kit/text/AppText";
import { AppPopup } from "@kit/windows/AppPopup";
import type { IntentStyle } from "../../documentValues";
import type { Intent } from "../../extraction/positions";
import { QuantumConfig } from "../../library/QuantumConfig";

interface AppTrainingRightIconProps {
  /**
   * An intent whose name matches no style has no checkbox, but it is kept when another one is
   * chosen.
   */
  intentProp: readonly Intent[];
  IntentStyles?: readonly IntentStyle[];
  /** Sets a property of the block. */
  handleDataUpdateDynamic: (property: string, value: unknown) => void;
  isEnabled: boolean;
}

/** Chooses what the writer of a passage wants. */
export function AppTrainingRightIcon({ intentProp, IntentStyles = [], ...props }: AppTrainingRightIconProps) {
  function choose(name: string, isChosen: boolean) {
    // Taking the name out first prevents duplicates, and a chosen intent then goes to the end with
    // confidence 1. With Complaint at 0.9 in the list, choosing Delay gives Complaint 0.9, Delay
    // 1; unchecking both leaves an empty list, not null.
    const others = intentProp.filter((intent) => intent.name !== name);
    props.handleDataUpdateDynamic(
      QuantumConfig.INTENT_PROPERTY,
      isChosen ? [...others, { confidence: 1, name }] : others,
    );
  }
  return (
    <AppPopup
      icon={Assets.icons.intentSelection}
      iconSize={QuantumConfig.EDITOR_ICON_SIZE}
      iconColor="var(--primary)"
      isEnabled={props.isEnabled}
      popupTitle="Intent selection"
      topOffset={-30}
      leftOffset={170}
      modalStyle={{ minWidth: 200, opacity: 0.95 }}
    >
      {IntentStyles.length === 0 && <AppText>No options available</AppText>}
      {IntentStyles.map(({ id, label }) => (
        <CheckItem
          key={id}
          preventTranslation
          checked={intentProp.some(({ name }) => name === label)}
          setChecked={(isChosen) => choose(label, isChosen)}
        >
          {label}
        </CheckItem>
      ))}
    </AppPopup>
  );
}
