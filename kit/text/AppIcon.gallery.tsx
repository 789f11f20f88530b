/*
 * Examples of AppIcon, each a component without props or state that draws one variant.
 */
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "./AppIcon";

const { agent, settings } = Assets.icons;

export const Glyph = () => <AppIcon icon={agent} accessibilityLabel="Agent" />;
export const Large = () => <AppIcon icon={agent} size={40} color="var(--accent)" />;
/**
 * `isActive` makes the glyph take `activeColor`, here its default, instead of `color`.
 */
export const Active = () => <AppIcon icon={agent} isActive color="var(--darkGrey)" />;
export const Clickable = () => <AppIcon icon={settings} isClickable tooltip="Settings" />;
export const Labelled = () => <AppIcon icon={agent} label="Agents" width={60} height={40} />;
/**
 * `showToRight` is true by default, so without turning it off the label would stand on both sides.
 */
export const LabelBefore = () => (
  <AppIcon icon={agent} label="Agents" showToLeft showToRight={false} justifyHorizontally width={80} />
);
export const Picture = () => <AppIcon imageSource={Assets.logo} width={120} height={30} />;
export const Emoji = () => <AppIcon icon={agent} emoji="🚚" size={24} />;
