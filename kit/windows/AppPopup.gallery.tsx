import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { AppPopup } from "./AppPopup";

const content = <AppText style={{ paddingTop: 10 }}>What the popup holds.</AppText>;

export const Icon = () => (
  <AppPopup icon={Assets.icons.option} popupTitle="Options">
    {content}
  </AppPopup>
);
export const WithLabel = () => (
  <AppPopup icon={Assets.icons.arrow_down} label="Filter" popupTitle="Filter">
    {content}
  </AppPopup>
);
export const Disabled = () => (
  <AppPopup icon={Assets.icons.option} isEnabled={false}>
    {content}
  </AppPopup>
);
export const Button = () => (
  <AppPopup isTriggerIcon={false} btnTitle="Actions" isCloseButtonVisible={false}>
    {content}
  </AppPopup>
);
export const AvatarAtTheEdge = () => (
  <div style={{ display: "flex", justifyContent: "end" }}>
    <AppPopup
      isTriggerIcon={false}
      isAvatar
      avatarLabel="Ada Lovelace"
      placement="left"
      topOffset={-41}
      leftOffset={-36}
      isCloseButtonVisible={false}
    >
      {content}
    </AppPopup>
  </div>
);
