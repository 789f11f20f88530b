import { Assets } from "@kit/foundation/Assets";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";

interface FailedListProps {
  onRetry: () => void;
  /** What could not be read. Give it when that is not a list. */
  caption?: string;
}

/** Shown in place of a list that could not be read. */
export const FailedList = ({ onRetry, caption = "This list could not be loaded" }: FailedListProps) => (
  <AppPlaceholderView
    icon={Assets.icons.orbit}
    size={30}
    mainCaption={caption}
    subCaption="Try again"
    isClickable
    onPress={onRetry}
    wrapperStyle={{ height: 250 }}
  />
);
