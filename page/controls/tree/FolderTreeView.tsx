import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { Assets } from "@kit/foundation/Assets";
import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import { AppLoader } from "@kit/waiting/AppLoader";
import { minAppWidth } from "@page/state/appValues";
import { type ReactNode, useMemo, useState } from "react";
import css from "./FolderTreeView.module.css";
import { ItemTree, type ItemTreeProps } from "./ItemTree";
import { type TreeviewMembers, TreeviewProvider } from "./TreeviewContext";
import type { TreeviewItem } from "./TreeviewItem";
import { buildTree, sortTree } from "./treeItems";

interface HeaderProps {
  /** Shows the button that folds the panel to a strip. */
  showCollapseTree?: boolean;
  isCollapsed?: boolean;
  setIsCollapsed?: (isCollapsed: boolean) => void;
  /** Only the first six are shown. */
  headerComponents?: ReactNode[];
  title?: string;
  /** The tooltip of an action on the right. */
  secondaryActionTitle?: string;
  secondaryActionTitlePopup?: string | null;
  secondaryActionCallback?: () => void;
}

type RowSettings = Partial<Omit<TreeviewMembers, "treeData" | "onSelectionChanged">>;

export interface FolderTreeViewProps extends HeaderProps, ItemTreeProps, RowSettings {
  /** A flat list, or a tree when `requireNormalisation` is false. */
  foldersData?: TreeviewItem[] | null;
  requireNormalisation?: boolean;
  /** Keeps the given order. Otherwise groups come first, and both are sorted by name. */
  preventSortingByName?: boolean;
  /**
   * Called with the row that was picked, and with true as well when it is to be deleted. Called with null for a press
   * beside all rows.
   */
  handleClickOnNode?: TreeviewMembers["onSelectionChanged"];
  /** Called with null at every press, before the tree reports the row that was picked. */
  setSelectedNodeForTreeView?: (node: null) => void;
  minWidth?: number | null;
  filterPlaceholder?: string;
}

/** A panel with a tree of groups and items, a filter and action buttons. */
export function FolderTreeView({
  foldersData,
  requireNormalisation = true,
  preventSortingByName = false,
  handleClickOnNode = () => {},
  setSelectedNodeForTreeView,
  minWidth = 330,
  filterPlaceholder = "Filter",
  isCollapsed = false,
  ...rest
}: FolderTreeViewProps) {
  const [filterText, setFilterText] = useState("");
  const narrowest = useObservable(minAppWidth) - 50;
  const width = minWidth ?? narrowest;
  const treeData = useMemo(() => {
    if (!foldersData) return undefined;
    const items = requireNormalisation ? buildTree(foldersData) : foldersData;
    return preventSortingByName ? items : sortTree(items);
  }, [foldersData, requireNormalisation, preventSortingByName]);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: only undoes a selection
    <section
      className={css.panel}
      data-collapsed={isCollapsed}
      style={isCollapsed ? undefined : { width, minWidth: width }}
      onClick={({ target, currentTarget }) => target === currentTarget && handleClickOnNode(null)}
    >
      <Header isCollapsed={isCollapsed} {...rest} />
      {!isCollapsed && (
        <>
          <AppTextInput
            value={filterText}
            onChangeText={setFilterText}
            placeholder={filterPlaceholder}
            leftIcon={Assets.icons.search}
          />
          {treeData ? (
            <TreeviewProvider {...rest} treeData={treeData} onSelectionChanged={handleClickOnNode}>
              {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: only undoes a selection */}
              <div
                // The capture phase comes first, so that the row that was picked is reported after this null.
                onClickCapture={() => setSelectedNodeForTreeView?.(null)}
                onClick={({ target }) => (target as Element).closest("[role=treeitem]") || handleClickOnNode(null)}
              >
                <ItemTree {...rest} filterText={filterText} />
              </div>
            </TreeviewProvider>
          ) : (
            <AppLoader caption="Loading..." />
          )}
        </>
      )}
    </section>
  );
}

function Header({
  showCollapseTree,
  isCollapsed = false,
  setIsCollapsed,
  headerComponents = [],
  title,
  secondaryActionTitle,
  secondaryActionTitlePopup,
  secondaryActionCallback,
}: HeaderProps) {
  const translate = useTranslate();
  const secondaryAction = secondaryActionTitle && (
    <AppText
      isClickable
      fontWeight="bold"
      color="var(--primary_text)"
      rightIcon={Assets.icons.arrow_down}
      iconSize={14}
      onPress={secondaryActionCallback}
    >
      {secondaryActionTitle}
    </AppText>
  );
  return (
    <header className={css.header}>
      {showCollapseTree && (
        <AppIcon
          icon={Assets.icons.sidebar}
          size={isCollapsed ? 14 : undefined}
          isClickable
          color={isCollapsed ? "var(--primary)" : "var(--font_color)"}
          tooltip={isCollapsed ? "Show Sidebar" : "Collapse Sidebar"}
          onPress={() => setIsCollapsed?.(!isCollapsed)}
        />
      )}
      {!isCollapsed && (
        <>
          {headerComponents.slice(0, 6)}
          <AppText fontWeight="bold" className={css.title}>
            {title}
          </AppText>
          {secondaryActionTitlePopup ? (
            <HoverTooltip text={translate(secondaryActionTitlePopup)} numberOfLines={3}>
              {secondaryAction}
            </HoverTooltip>
          ) : (
            secondaryAction
          )}
        </>
      )}
    </header>
  );
}
