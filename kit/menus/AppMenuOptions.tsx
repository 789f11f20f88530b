import { AppFadeView, type AppFadeViewProps } from "@kit/foundation/AppFadeView";
import { Assets } from "@kit/foundation/Assets";
import { type ComponentType, type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { AppDefaultMenuOption } from "./AppDefaultMenuOption";
import { AppDefaultOption, type AppDefaultOptionProps } from "./AppDefaultOption";
import { type MenuOption, MenuProvider, type SubOption } from "./MenuProvider";

const mainPage = "MAIN";

/** All other properties are passed on to the view around the menu. */
export interface AppMenuOptionsProps extends Omit<AppFadeViewProps, "onChange"> {
  options?: MenuOption[];
  subOptions?: unknown;
  OptionComponent?: ComponentType<AppDefaultOptionProps>;
  onOptionPressed?: (uid: string, option: MenuOption) => void;
  /** Told all options after every tick. */
  onChange?: (options: MenuOption[]) => void;
  /** Told the changed sub-option after every tick. */
  onItemChange?: (subOption?: SubOption) => void;
  /** Called when the main list is shown, and again whenever this function changes while it is. */
  onMainOpened?: () => void;
  /** To be false when a menu around this one holds the ticks. */
  shouldMenuProvideContext?: boolean;
  /** With false, sub-pages have no row "Back". */
  isMainMenuBackVisible?: boolean;
  /** Accepted from older callers, without effect. */
  setIsMainMenuBackVisible?: unknown;
  /** A page to show: an option's `uid`, or "MAIN". */
  forcedUIDDisplayed?: string | null;
  /** Called with null when the page of `forcedUIDDisplayed` is shown. */
  setForcedUIDisplay?: (uid: null) => void;
  /** Shown in place of the menu, inside its context. */
  children?: ReactNode;
}

/** A list of options, of which some open a sub-page with ticks or switches. */
export function AppMenuOptions({
  shouldMenuProvideContext = true,
  subOptions,
  onChange,
  ...menuProps
}: AppMenuOptionsProps) {
  const pages = <MenuPages {...menuProps} />;
  if (!shouldMenuProvideContext) return pages;
  return (
    <MenuProvider options={menuProps.options} subOptions={subOptions} onChange={onChange}>
      {pages}
    </MenuProvider>
  );
}

function MenuPages({
  options = [],
  OptionComponent = AppDefaultOption,
  onOptionPressed,
  onItemChange,
  onMainOpened,
  isMainMenuBackVisible = true,
  setIsMainMenuBackVisible: _setIsMainMenuBackVisible,
  forcedUIDDisplayed = null,
  setForcedUIDisplay,
  children,
  ...viewProps
}: Omit<AppMenuOptionsProps, "shouldMenuProvideContext" | "subOptions" | "onChange">) {
  const [page, setPage] = useState(mainPage);
  // The pressed row is removed from the screen. The focus moves to the row that replaces it.
  const leftPage = useRef<string>(undefined);

  const takeForcedPage = useEffectEvent((uid: string) => {
    setPage(uid);
    setForcedUIDisplay?.(null);
  });
  useEffect(() => {
    if (forcedUIDDisplayed !== null) takeForcedPage(forcedUIDDisplayed);
  }, [forcedUIDDisplayed]);
  useEffect(() => {
    if (page === mainPage) onMainOpened?.();
  }, [page, onMainOpened]);

  function choose(option: MenuOption) {
    if (option.subOptions) {
      leftPage.current = mainPage;
      setPage(option.uid);
    }
    option.onPress?.(option);
    onOptionPressed?.(option.uid, option);
  }
  function goBack(option: MenuOption) {
    leftPage.current = option.uid;
    setPage(mainPage);
    option.onBack?.(option);
  }
  const focusAfterLeaving = (left: string) => (place: HTMLElement | null) => {
    if (!place || leftPage.current !== left) return;
    leftPage.current = undefined;
    place.querySelector<HTMLElement>("[tabindex='0'], button, input")?.focus();
  };

  if (children) return children;
  const opened = options.find((option) => option.uid === page);
  return (
    <AppFadeView {...viewProps}>
      {page === mainPage &&
        options
          .filter((option) => option.isHidden !== true)
          .map((option) => (
            <div key={option.uid} ref={focusAfterLeaving(option.uid)}>
              <OptionComponent
                item={option}
                icon={option.icon}
                isNavigation={option.isNavigation}
                navigationIcon={option.navigationIcon}
                wrapperStyle={{ minHeight: 35 }}
                onPress={() => choose(option)}
              >
                {option.label}
              </OptionComponent>
            </div>
          ))}
      {opened && (
        <AppFadeView key={page} ref={focusAfterLeaving(mainPage)}>
          {isMainMenuBackVisible && (
            <AppDefaultOption
              icon={Assets.icons.navigationBack}
              style={{ fontSize: "var(--extra_small_font_size)" }}
              onPress={() => goBack(opened)}
            >
              Back
            </AppDefaultOption>
          )}
          {opened.OptionMenuComponent ?? (
            <AppDefaultMenuOption originalOption={opened} childrenRenderer={opened.children} onPress={onItemChange} />
          )}
          {opened.OptionMenuFooter}
        </AppFadeView>
      )}
    </AppFadeView>
  );
}
