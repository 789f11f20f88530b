/*
 * Samples of the count tile with glyphs and with emojis.
 */
import { Assets } from "@kit/foundation/Assets";
import { AppLabelCountIcon } from "./AppLabelCountIcon";

const row = { display: "flex", alignItems: "start", gap: 30, padding: 5 };

/**
 * The second tile hides its description, so its `aria-label` becomes "12 Members". The third has
 * no count and therefore no badge.
 */
export const Glyphs = () => (
  <div style={row}>
    <AppLabelCountIcon icon={Assets.icons.intentSelection} label="Greeting" count={3} />
    <AppLabelCountIcon icon={Assets.icons.usersSettings} label="Members" count={12} isDescriptionVisible={false} />
    <AppLabelCountIcon icon={Assets.icons.plus} label="ADD SYS" isDisabled />
  </div>
);
/**
 * The last two differ in the room for the description: 40 by default, 70 with the wider wrapper.
 */
export const Emojis = () => (
  <div style={row}>
    <AppLabelCountIcon icon="📅" isEmoji label="TIME" tooltip="TIME: dates, times and durations" />
    <AppLabelCountIcon icon="🎭" isEmoji label="WORK_OF_ART" tooltip="WORK_OF_ART: books, songs and movies" />
    <AppLabelCountIcon icon="🎭" isEmoji label="WORK_OF_ART" wrapperWidth={70} />
  </div>
);
