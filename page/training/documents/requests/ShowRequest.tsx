import { ActionLink } from "@kit/buttons/ActionLink";
import { Assets } from "@kit/foundation/Assets";
import { ActionButton } from "@page/controls/ActionButton";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";

interface ShowRequestProps {
  isDisabled?: boolean;
  /** Drawn as an entry of the options. */
  isInMenu?: boolean;
  onPress: () => void;
}

/** The button that opens the request to the platform. */
export const ShowRequest = ({ isDisabled = false, isInMenu = false, onPress }: ShowRequestProps) =>
  isInMenu ? (
    <ActionLink leftIcon={Assets.icons.info} isClickable={!isDisabled} onPress={onPress}>
      Show Request
    </ActionLink>
  ) : (
    <ActionButton
      title="Show Request"
      isDisabled={isDisabled}
      onPress={onPress}
      {...DocumentToolbarStyles.commonBtnStyleGenerator()}
    />
  );
