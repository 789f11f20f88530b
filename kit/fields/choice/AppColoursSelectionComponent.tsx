import { AppTouchable } from "@kit/foundation/AppTouchable";
import css from "./SelectionCard.module.css";

export interface AppColoursSelectionComponentProps {
  /** The colour. */
  item: string;
  size?: number;
  onPress?: (colour: string, isChosen: true) => void;
}

/** A round swatch. When it is used as the cell of a picker, a press chooses its colour. */
export function AppColoursSelectionComponent({ item, size = 30, onPress }: AppColoursSelectionComponentProps) {
  return (
    <AppTouchable className={css.swatch} accessibilityLabel={item} onPress={() => onPress?.(item, true)}>
      <div style={{ width: size, height: size, borderRadius: size, backgroundColor: item }} />
    </AppTouchable>
  );
}
