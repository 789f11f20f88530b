import { Assets } from "@kit/foundation/Assets";
import { AppPlaceholderView } from "./AppPlaceholderView";

export const Empty = () => (
  <AppPlaceholderView
    icon={Assets.icons.orbit}
    size={30}
    mainCaption="Nothing to show here yet..."
    subCaption="Create your first agent to start asking questions"
  />
);
export const Failed = () => (
  <AppPlaceholderView
    icon={Assets.icons.networkError}
    color="var(--red)"
    mainCaption="No connection"
    subCaption="Please check your internet connection and try again. What you typed is kept and is sent as soon as the network is back."
  />
);
export const Pressable = () => (
  <AppPlaceholderView icon={Assets.icons.plus} mainCaption="New agent" isClickable wrapperStyle={{ height: 120 }} />
);
