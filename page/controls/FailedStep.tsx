import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import css from "./FailedStep.module.css";

interface FailedStepProps {
  children: string;
  onRetry: () => void;
  onDrop: () => void;
}

/** Says what has failed. It stays until the user tries again or gives up. */
export const FailedStep = ({ children, onRetry, onDrop }: FailedStepProps) => (
  <div className={css.failed} role="alert">
    <AppText
      preventTranslation
      isTextLeftAligned
      leftIcon={Assets.icons.warning}
      iconSize={16}
      leftIconColor="var(--red)"
    >
      {children}
    </AppText>
    <AppText isClickable fontWeight="bold" color="var(--primary_text)" onPress={onRetry}>
      Try again
    </AppText>
    <AppIcon icon={Assets.icons.close} size={16} isClickable accessibilityLabel="Give up" onPress={onDrop} />
  </div>
);
