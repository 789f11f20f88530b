import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import { leavePageByPress } from "@kit/foundation/unsavedChanges";
import { type KeyboardEvent, useLayoutEffect, useRef } from "react";
import type { NodeRendererProps, RowRendererProps } from "react-arborist";
import { RowActions } from "./RowActions";
import { RowIcon } from "./RowIcon";
import { type TreeNode, useTreeview } from "./TreeviewContext";
import type { TreeviewItem } from "./TreeviewItem";
import css from "./TreeviewNode.module.css";

/** The frame of a row. A press picks the row, and opens or closes a group. */
export function TreeRow({ node, attrs, innerRef, children }: RowRendererProps<TreeviewItem>) {
  const row = useSuccessor(node);
  return (
    <div
      {...attrs}
      role="treeitem"
      // Browsers give no name to a row that holds buttons.
      aria-label={node.data.name}
      tabIndex={-1}
      ref={(element) => {
        row.current = element;
        innerRef(element);
      }}
      className={css.row}
      style={{ ...attrs.style, minWidth: 0 }}
      aria-expanded={node.isInternal ? node.isOpen : undefined}
      onFocus={(event) => event.stopPropagation()}
      onKeyDown={handleKey}
      onClick={(event) => {
        const pick = () => node.handleClick(event);
        // An item opens when it is picked. If the page asks whether to leave the open one, that one stays selected.
        if (node.isLeaf && !location.pathname.endsWith(`/${node.id}`)) leavePageByPress(pick);
        else pick();
        if (node.isInternal) node.toggle();
      }}
    >
      {children}
    </div>
  );
}

/**
 * When the focused row is deleted, the row that takes its place gets the focus. Otherwise the focus would go to the top
 * of the page.
 */
function useSuccessor(node: TreeNode) {
  const newest = useRef(node);
  newest.current = node;
  const row = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const element = row.current;
    return () => {
      if (!element?.contains(document.activeElement)) return;
      const { tree, id, rowIndex } = newest.current;
      setTimeout(() => {
        // A row that was only scrolled out of sight is still in the tree.
        if (document.activeElement !== document.body || tree.get(id)) return;
        tree.focus(tree.at(Math.min(rowIndex ?? 0, tree.visibleNodes.length - 1)));
      });
    };
  }, []);
  return row;
}

/**
 * Makes Tab go through the row's buttons and then out of the tree, and keeps the tree's own keys from acting on these
 * buttons. The tree itself would skip the buttons and get stuck at the next icon, which has an address but takes no
 * focus.
 */
function handleKey(event: KeyboardEvent<HTMLDivElement>) {
  const row = event.currentTarget;
  const stops = [row, ...row.querySelectorAll("button")];
  const at = stops.indexOf(event.target as HTMLButtonElement);
  if (event.key === "Tab") {
    const next = stops[at + (event.shiftKey ? -1 : 1)];
    next?.focus();
    if (next) event.preventDefault();
    // The browser moves on from the focused element. Going backwards it would stop at the tree itself, so the tree gets
    // the focus first.
    else if (event.shiftKey) row.closest<HTMLElement>("[role=tree]")?.focus();
  } else if (at === 0) {
    if (event.key !== "Enter" && event.key !== " ") return;
    event.preventDefault();
    row.click();
  }
  event.stopPropagation();
}

/** In characters. Longer names are mostly cut off. */
const longestFullName = 25;

/** The content of a row: icon, name, count and buttons. */
export function TreeviewNode({ node, style, dragHandle }: NodeRendererProps<TreeviewItem>) {
  const isChats = useTreeview().treemode === "CHATS";
  const { name, description, is_agent, children } = node.data;
  const hoverText = (isChats && description) || (name.length > longestFullName && name);
  const label = (
    <span className={css.name} data-agent={isChats && is_agent}>
      {name}
    </span>
  );
  return (
    <div ref={dragHandle} className={css.node} style={style}>
      <RowIcon item={node.data} />
      {hoverText ? (
        <HoverTooltip text={hoverText} anchorStyle={{ flex: "0 1 auto", minWidth: 0 }}>
          {label}
        </HoverTooltip>
      ) : (
        label
      )}
      {!!children?.length && <span className={css.count}>{`  (${children.length})`}</span>}
      <RowActions node={node} />
    </div>
  );
}
