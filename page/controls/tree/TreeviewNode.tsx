import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import { type KeyboardEvent, useLayoutEffect, useRef } from "react";
import type { NodeRendererProps, RowRendererProps } from "react-arborist";
import { RowActions } from "./RowActions";
import { RowIcon } from "./RowIcon";
import { type TreeNode, useTreeview } from "./TreeviewContext";
import type { TreeviewItem } from "./TreeviewItem";
import css from "./TreeviewNode.module.css";

/** The frame of a row. A press picks it, and opens or closes a group. */
export function TreeRow({ node, attrs, innerRef, children }: RowRendererProps<TreeviewItem>) {
  const row = useSuccessor(node);
  return (
    <div
      {...attrs}
      role="treeitem"
      // Of a row that holds buttons, browsers tell no name of its own.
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
        node.handleClick(event);
        if (node.isInternal) node.toggle();
      }}
    >
      {children}
    </div>
  );
}

/** When a row is deleted that has the keyboard, the one that moves up gets it: it would go to the page's top. */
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
        // What was only scrolled out of sight is still in the tree.
        if (document.activeElement !== document.body || tree.get(id)) return;
        tree.focus(tree.at(Math.min(rowIndex ?? 0, tree.visibleNodes.length - 1)));
      });
    };
  }, []);
  return row;
}

/**
 * Leads by Tab through the row's own buttons and then out of the tree, and keeps the tree's keys away from them. The tree
 * itself would skip the buttons and stop for good at the next icon, whose drawing has an address but takes no focus.
 */
function handleKey(event: KeyboardEvent<HTMLDivElement>) {
  const row = event.currentTarget;
  const stops = [row, ...row.querySelectorAll("button")];
  const at = stops.indexOf(event.target as HTMLButtonElement);
  if (event.key === "Tab") {
    const next = stops[at + (event.shiftKey ? -1 : 1)];
    next?.focus();
    if (next) event.preventDefault();
    // The browser goes on from here: backwards the tree would be a stop of its own.
    else if (event.shiftKey) row.closest<HTMLElement>("[role=tree]")?.focus();
  } else if (at === 0) {
    if (event.key !== "Enter") return;
    row.click();
  }
  event.stopPropagation();
}

/** Characters. What is longer is mostly cut. */
const longestFullName = 25;

/** What stands in a row: icon, name, count and what can be done with it. */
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
