import { Assets } from "@kit/foundation/Assets";
import type { IconKey } from "@kit/foundation/icons/icons";
import { useObservable } from "@kit/foundation/ObservableValue";
import { rememberPlace } from "@kit/foundation/tabStops";
import { leavePage } from "@kit/foundation/unsavedChanges";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { AppLoader } from "@kit/waiting/AppLoader";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { FolderTreeView, type FolderTreeViewProps } from "@page/controls/tree/FolderTreeView";
import type { KnowledgeItem } from "@page/state/AppState";
import { isLargeScreen } from "@page/state/appValues";
import { type FocusEvent, memo, useLayoutEffect, useRef } from "react";
import css from "./HubTree.module.css";
import { rootIds } from "./knowledgeTree";

export interface HubTreeProps
  extends Required<
    Pick<
      FolderTreeViewProps,
      "selectedNode" | "handleClickOnNode" | "setDialogActionOnTree" | "onMove" | "isCollapsed" | "setIsCollapsed"
    >
  > {
  /** Missing until the workspace's lists have been read. */
  _coreTreeViewData?: KnowledgeItem[];
  isTreeDataLoading: boolean;
  /** Reading the lists has failed, at first or when they were read again. */
  isListFailing: boolean;
  handleFileSelectPdf: () => void;
  handleFileSelectGeneric: () => void;
  isPDFUploadInProgress: boolean;
  onSearch: () => void;
}

/**
 * The tree of folders and documents, with the buttons that add to it. It is memoised, so that it isn't drawn again
 * while somebody types in the document.
 */
export const HubTree = memo(function HubTree(props: HubTreeProps) {
  const { _coreTreeViewData, isTreeDataLoading, isListFailing, isCollapsed, setDialogActionOnTree } = props;
  const isLarge = useObservable(isLargeScreen);
  const isCovered = !isCollapsed && (isTreeDataLoading || !_coreTreeViewData);
  const rememberFocus = useFocusAfterwards(isCovered);

  const action = (tooltip: string, icon: IconKey, onPress: () => void) => (
    <AppIcon key={tooltip} icon={Assets.icons[icon]} isClickable tooltip={tooltip} onPress={onPress} />
  );
  // The new document later opens by itself, so the page asks now about unsaved changes in the open one's header.
  const creation = (tooltip: string, icon: IconKey, onPress: () => void) =>
    action(tooltip, icon, () => leavePage(onPress));
  return (
    <div className={`documents_tree ${css.region}`}>
      {/* The tree stays in the page under the loader, so that it keeps its open folders, its filter and its scroll
          position. */}
      <div className={css.tree} inert={isCovered} onFocusCapture={rememberFocus}>
        <FolderTreeView
          foldersData={_coreTreeViewData ?? noItems}
          selectedNode={props.selectedNode}
          handleClickOnNode={props.handleClickOnNode}
          setDialogActionOnTree={setDialogActionOnTree}
          onMove={props.onMove}
          isCollapsed={isCollapsed}
          setIsCollapsed={props.setIsCollapsed}
          showCollapseTree
          title=" "
          heightOffset={125}
          initialOpen={false}
          showIconsOnSelection
          fixedNodeIds={rootIds}
          minWidth={isLarge ? undefined : null}
          headerComponents={[
            <span key="pdf" className={`upload_pdf ${css.icon}`}>
              {creation("Upload PDF", "pdf", () => props.isPDFUploadInProgress || props.handleFileSelectPdf())}
            </span>,
            creation("Upload other files", "import", props.handleFileSelectGeneric),
            creation("New Collab Doc.", "file", () => setDialogActionOnTree("NEW_DOCUMENT")),
            <span key="separator" className={css.separator}>
              |
            </span>,
            action("New Folder", "folder", () => setDialogActionOnTree("NEW_FOLDER")),
            action("Vector search", "deepFileSearch", props.onSearch),
          ]}
        />
      </div>
      {isCovered && (
        <div className={css.cover}>
          {isListFailing && !_coreTreeViewData ? (
            <AppPlaceholderView
              role="alert"
              icon={Assets.icons.warning}
              size={30}
              mainCaption="Your documents cannot be listed at the moment"
              subCaption="They come as soon as that is possible again."
              wrapperStyle={{ margin: "auto", padding: 20 }}
            />
          ) : (
            <AppLoader caption="Loading..." />
          )}
        </div>
      )}
      {isListFailing && _coreTreeViewData && !isCollapsed && (
        <div className={css.notice} role="alert">
          <AppText leftIcon={Assets.icons.warning} iconSize={14} leftIconColor="var(--orange)">
            The list could not be read again. It may be out of date.
          </AppText>
        </div>
      )}
    </div>
  );
});

/**
 * A covered tree loses the focus. Afterwards it returns to the same element, or to the next row when that one was
 * deleted.
 */
function useFocusAfterwards(isCovered: boolean) {
  const findPlace = useRef<() => HTMLElement | undefined>(undefined);
  useLayoutEffect(() => {
    if (!isCovered && document.activeElement === document.body) findPlace.current?.()?.focus();
  }, [isCovered]);
  return ({ target }: FocusEvent) => {
    findPlace.current = rememberPlace(target);
  };
}

const noItems: KnowledgeItem[] = [];
