import { Assets } from "@kit/foundation/Assets";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";

interface FailedListProps {
  onRetry: () => void;
  /** What could not be read, where it is no list. */
  caption?: string;
}

/** Stands where a list would, when nobody knows what is in it. */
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
