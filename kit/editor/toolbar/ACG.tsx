import { AppSpinner } from "@kit/foundation/AppSpinner";
import { Assets } from "@kit/foundation/Assets";
import { inkOf } from "@kit/foundation/inkOf";
import { AppText } from "@kit/text/AppText";
import type { FakeCheckData } from "../AppQuantumEditorProps";
import css from "./ACG.module.css";
import { ToolButton } from "./ToolButton";

export interface ACGProps {
  agcEnabled?: boolean;
  handleCheckOnFakeData?: () => void;
  fakeCheckData?: FakeCheckData | null;
  fakeCheckInProgress?: boolean;
}

/** How likely the text was made by a machine. A press has it checked. */
export function ACG({ agcEnabled, handleCheckOnFakeData, fakeCheckData, fakeCheckInProgress }: ACGProps) {
  const probability = fakeCheckData?.contents?.[0]?.output.fake_probability;
  const percentage = Math.round(100 * (probability ?? 0));
  return (
    <span className={css.score}>
      <ToolButton
        icon={Assets.icons.acg}
        label="Check authenticity"
        size={24}
        color="var(--primary)"
        disabled={!agcEnabled}
        onPress={() => handleCheckOnFakeData?.()}
      />
      {fakeCheckInProgress ? (
        <AppSpinner size={20} containerStyle={{ flex: "none", width: 55 }} />
      ) : (
        <AppText
          preventTranslation
          fontWeight="bold"
          color={probability === undefined ? "var(--darkGrey)" : colourOf(percentage)}
          style={{ minWidth: 55, fontSize: "var(--large_font_size)" }}
        >
          {`${percentage} %`}
        </AppText>
      )}
    </span>
  );
}

const colourOf = (percentage: number) =>
  inkOf(`var(--${percentage < 30 ? "green" : percentage < 75 ? "orange" : "red"})`);
