import { Tabs } from "@base-ui/react/tabs";
import { AppView } from "@kit/foundation/AppView";
import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useId, useRef, useState } from "react";
import css from "./AppTab.module.css";
import { SwipeableScenes } from "./SwipeableScenes";

export interface TabRoute {
  key: string;
  title: string;
  /** The label on narrow windows. */
  shortTitle?: string;
  /** The tab can't be selected. A press on it is reported to `onRouteDisabledPress`. */
  disabled?: boolean;
}

export interface AppTabProps<Route extends TabRoute> {
  routes: readonly Route[];
  /** The content of each tab by its key. */
  renderSceneObject: Readonly<Record<string, () => ReactNode>>;
  /** Scenes lie side by side and can be swiped. */
  isAnimated?: boolean;
  /** The tab selected at first, and again whenever this changes. */
  initialIndex?: number;
  onTabChange?: (route: Route) => void;
  onRouteDisabledPress?: (route: Route) => void;
  isCentered?: boolean;
  /** Shown at the end of the row of tabs, in narrow windows below it. */
  rowEnd?: ReactNode;
  unSelectionBackgroundColor?: string;
  /** Accepted without effect. */
  selectionBackgroundColor?: string;
  appTabStyle?: CSSProperties;
  appTabWrapperStyle?: CSSProperties;
  nonAnimatedTabViewStyle?: CSSProperties;
  nonAnimatedSceneViewStyle?: CSSProperties;
  nonAnimatdWrapperViewStyle?: CSSProperties;
}

/** A row of tabs over the content of the selected one. */
export function AppTab<Route extends TabRoute>({
  routes,
  renderSceneObject,
  isAnimated = false,
  initialIndex = 0,
  onTabChange,
  onRouteDisabledPress,
  isCentered = isAnimated,
  rowEnd,
  unSelectionBackgroundColor = "var(--darkGrey)",
  appTabStyle,
  appTabWrapperStyle,
  nonAnimatedTabViewStyle,
  nonAnimatedSceneViewStyle,
  nonAnimatdWrapperViewStyle,
}: AppTabProps<Route>) {
  const isWide = useIsWiderThan(768);
  const id = useId();
  const [index, setIndex] = useState(initialIndex);
  const [lastInitialIndex, setLastInitialIndex] = useState(initialIndex);
  if (lastInitialIndex !== initialIndex) {
    setLastInitialIndex(initialIndex);
    setIndex(initialIndex);
  }
  const selected = routes[index];

  const reportedIndex = useRef<number>(undefined);
  const report = useEffectEvent((shownIndex: number) => {
    const route = routes[shownIndex];
    if (!route || reportedIndex.current === shownIndex) return;
    const isFirstDrawing = reportedIndex.current === undefined;
    reportedIndex.current = shownIndex;
    if (!isFirstDrawing) onTabChange?.(route);
  });
  // If the routes arrive late, the first drawing with routes counts as the first.
  const hasRoutes = routes.length > 0;
  useEffect(() => {
    if (hasRoutes) report(index);
  }, [index, hasRoutes]);

  function select(key: string) {
    const route = routes.find((candidate) => candidate.key === key);
    if (route && !route.disabled) setIndex(routes.indexOf(route));
  }

  return (
    <Tabs.Root
      value={selected?.key ?? null}
      onValueChange={select}
      render={<AppView className={css.tabs} style={nonAnimatdWrapperViewStyle} />}
    >
      <div className={css.head}>
        <Tabs.List
          className={css.row}
          style={{ marginInline: isCentered ? "auto" : undefined, ...nonAnimatedTabViewStyle }}
        >
          {routes.map((route) => {
            const color = route === selected ? "var(--primary_text)" : unSelectionBackgroundColor;
            return (
              <Tabs.Tab
                key={route.key}
                ref={route === selected ? bringIntoSight : undefined}
                value={route.key}
                className={css.tab}
                aria-label={`tab-item-${route.title}`}
                // `aria-label` is for test tools. Screen readers read out the title.
                aria-labelledby={`${id}-${route.key}`}
                aria-disabled={route.disabled}
                // `Tabs.Root` reports no press on the selected tab, which may be disabled too.
                onClick={route.disabled ? () => onRouteDisabledPress?.(route) : undefined}
                style={{ minWidth: isWide ? 150 : 60, borderColor: color, ...appTabWrapperStyle }}
              >
                <AppText
                  id={`${id}-${route.key}`}
                  className={css.label}
                  fontWeight="bold"
                  color={color}
                  style={appTabStyle}
                >
                  {isWide ? route.title : (route.shortTitle ?? route.title)}
                </AppText>
              </Tabs.Tab>
            );
          })}
        </Tabs.List>
        {rowEnd && <div className={css.rowEnd}>{rowEnd}</div>}
      </div>
      {isAnimated ? (
        <SwipeableScenes index={index} onIndexChange={setIndex}>
          {routes.map((route) => renderSceneObject[route.key]?.())}
        </SwipeableScenes>
      ) : (
        selected && (
          <Tabs.Panel
            value={selected.key}
            tabIndex={-1}
            render={<AppView className={css.scene} style={nonAnimatedSceneViewStyle} />}
          >
            {renderSceneObject[selected.key]?.()}
          </Tabs.Panel>
        )
      )}
    </Tabs.Root>
  );
}

/** Scrolls the row to the selected tab, because in a narrow window not all tabs are visible. */
const bringIntoSight = (tab: HTMLElement | null) => tab?.scrollIntoView?.({ block: "nearest", inline: "nearest" });
