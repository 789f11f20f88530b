import { Assets } from "@kit/foundation/Assets";
import { ActionLink } from "./ActionLink";

export const Menu = () => (
  <div>
    <ActionLink leftIcon={Assets.icons.download}>Download</ActionLink>
    <ActionLink leftIcon={Assets.icons.trainAI} isClickable={false}>
      Start tuning
    </ActionLink>
    <ActionLink>Training data</ActionLink>
  </div>
);
