import { Assets } from "@kit/foundation/Assets";
import type { IconKey } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { useLocation } from "@page/state/Routing";
import { type ComponentProps, useEffect, useRef } from "react";
import { MenuLink } from "./MenuLink";
import css from "./SideMenu.module.css";

interface EntryProps {
  icon: IconKey;
  label: string;
}

interface MenuItemProps extends EntryProps, Omit<ComponentProps<"div">, "children"> {
  to: string;
  /** Highlights the entry although its own address is not open. */
  current?: boolean;
  /** A name by which tests find the entry. People hear the label. */
  accessibilityLabel?: string;
}

/** An entry of the side menu that leads to a screen. */
export function MenuItem({ icon, label, to, current, accessibilityLabel, ...rest }: MenuItemProps) {
  const isCurrent = useLocation() === to || current;
  const entry = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // In a low window the entry may be scrolled out of sight.
    if (isCurrent) entry.current?.scrollIntoView({ block: "nearest" });
  }, [isCurrent]);
  return (
    <div ref={entry} {...rest}>
      <MenuLink to={to} label={label} isCurrent={isCurrent}>
        <Face icon={icon} label={label} accessibilityLabel={accessibilityLabel} />
      </MenuLink>
    </div>
  );
}

/** An entry that runs an action. It works even when the screen has unsaved changes. */
export const MenuButton = ({ onPress, ...entry }: EntryProps & { onPress(): void }) => (
  <button type="button" className={css.entry} onClick={onPress}>
    <Face {...entry} />
  </button>
);

const Face = ({ icon, label, accessibilityLabel }: EntryProps & { accessibilityLabel?: string }) => (
  <>
    <AppIcon icon={Assets.icons[icon]} size={20} color="currentColor" />
    <AppText fontWeight="600" className={css.label} accessibilityLabel={accessibilityLabel}>
      {label}
    </AppText>
  </>
);
