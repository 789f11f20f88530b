import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import css from "./AgentHiringSteps.module.css";
import type { HiringTemplateResource } from "./AgentHiringTemplate";

interface ResourceTickItemProps extends HiringTemplateResource {
  isTicked?: boolean;
  onTick: (isTicked: boolean) => void;
  /** Shows only the name. */
  isRecap?: boolean;
}

export function ResourceTickItem({
  name,
  description,
  isTicked = true,
  onTick,
  isRecap = false,
}: ResourceTickItemProps) {
  const heading = (
    <AppText preventTranslation fontWeight="bold">
      {name}
    </AppText>
  );
  if (isRecap) return heading;
  return (
    <div className={css.resource}>
      <AppIcon
        icon={isTicked ? Assets.icons.check : Assets.icons.uncheck}
        size={20}
        isClickable
        accessibilityLabel={name}
        onPress={() => onTick(!isTicked)}
      />
      {heading}
      <AppText preventTranslation className={css.description}>
        {description}
      </AppText>
    </div>
  );
}
