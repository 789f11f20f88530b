import { SmallClickableIcon } from "@kit/buttons/SmallClickableIcon";
import { Assets } from "@kit/foundation/Assets";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { type TreeNode, useTreeview } from "./TreeviewContext";
import css from "./TreeviewNode.module.css";

const { icons } = Assets;

/** The buttons of a row, which show while the pointer or the keyboard is there. */
export function RowActions({ node }: { node: TreeNode }) {
  const tree = useTreeview();
  const { data, isSelected, isInternal } = node;
  if (tree.fixedNodeIds.some((id) => String(id) === node.id)) return null;
  const isAgent = data.droppable && data.is_agent && data.is_agent_available !== false;

  function edit() {
    tree.onSelectionChanged(node);
    tree.setDialogActionOnTree(data.droppable ? tree.editLeafParentAction : tree.editLeafAction);
  }
  function remove() {
    tree.onSelectionChanged(node, true);
    tree.setDialogActionOnTree(tree.deleteAction);
  }

  return (
    <span className={css.actions}>
      {tree.allowParentAction && isAgent && <AgentActions agentId={node.id} />}
      {tree.showIconsOnSelection && isSelected && (!isInternal || tree.allowParentEdit) && (
        <>
          <SmallClickableIcon icon={icons.edit} tooltip="Edit" onPress={edit} />
          <SmallClickableIcon icon={icons.delete} tooltip="Delete" color="var(--red)" onPress={remove} />
        </>
      )}
    </span>
  );
}

function AgentActions({ agentId }: { agentId: string }) {
  const { onParentActionClick } = useTreeview();
  const { getActiveWorkspace, isUserAIEngineer } = useAppHelpers();
  const edit = () => appHistory.push(`/workspaces/${getActiveWorkspace()?.id}/settings/roles_settings/${agentId}`);
  return (
    <>
      {isUserAIEngineer() && <SmallClickableIcon icon={icons.edit} tooltip="Edit Agent" onPress={edit} />}
      <SmallClickableIcon icon={icons.chatIcon} tooltip="Start Chat" onPress={() => onParentActionClick(agentId)} />
    </>
  );
}
