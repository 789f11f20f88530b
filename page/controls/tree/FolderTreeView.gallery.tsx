import { appDimensions } from "@page/state/appValues";
import { useState } from "react";
import { FolderTreeView, type FolderTreeViewProps } from "./FolderTreeView";
import type { TreeviewItem } from "./TreeviewItem";

appDimensions({ width: 1000, height: 625 });

const item = (id: string, parent: string, name: string, rest: Partial<TreeviewItem> = {}): TreeviewItem => ({
  id,
  parent,
  name,
  ...rest,
});
const folder = { droppable: true };

const documents = [
  item("mrcRoot", "root", "Documents", folder),
  item("contracts", "mrcRoot", "Contracts", folder),
  item("1", "contracts", "Supplier terms, northern region, with all annexes", { type: "pdf" }),
  item("2", "contracts", "Price list.md", { type: "md" }),
  item("3", "mrcRoot", "How we give notice"),
  item("qaRoot", "root", "Questions and answers", folder),
  item("4", "gone", "In a folder that is gone"),
];

const agent = { droppable: true, is_agent: true, agentType: "Chatbot" } as const;
const chats: TreeviewItem[] = [
  {
    ...agent,
    id: "a",
    name: "Contract reviewer",
    mode: "retriever",
    children: [
      {
        id: "a04 Jun 26",
        name: "04 Jun 26",
        droppable: true,
        children: [{ id: "5", name: "Renewal dates for the third quarter" }],
      },
    ],
  },
  { ...agent, id: "b", name: "Research planner", mode: "planner", color: "#7033AD", children: [] },
  { ...agent, id: "gone", name: "Agent not available", is_agent_available: false, children: [] },
];

/** Holds the state that a screen holds: the list, the selection, and whether the panel is folded. */
function Panel({ items, ...props }: { items: TreeviewItem[] } & FolderTreeViewProps) {
  const [held, setHeld] = useState(items);
  const [selectedNode, setSelectedNode] = useState<{ id: string } | null>(null);
  const [isCollapsed, setIsCollapsed] = useState(false);
  return (
    <div style={{ display: "flex", height: 500 }}>
      <FolderTreeView
        foldersData={held}
        selectedNode={selectedNode}
        handleClickOnNode={setSelectedNode}
        onMove={({ dragIds, parentId }) =>
          setHeld(held.map((entry) => (entry.id === dragIds[0] ? { ...entry, parent: parentId } : entry)))
        }
        initialOpen={false}
        showIconsOnSelection
        showCollapseTree
        isCollapsed={isCollapsed}
        setIsCollapsed={setIsCollapsed}
        {...props}
      />
    </div>
  );
}

export const Documents = () => <Panel items={documents} fixedNodeIds={["mrcRoot", "qaRoot"]} initialOpen />;

export const Chats = () => (
  <Panel
    items={chats}
    treemode="CHATS"
    requireNormalisation={false}
    preventSortingByName
    allowParentAction
    allowParentEdit={false}
    secondaryActionTitle="External"
    secondaryActionTitlePopup="Show chats from external users and jobs"
  />
);

const manyItems = [
  ...Array.from({ length: 500 }, (_, index) =>
    item(`folder ${index}`, index % 25 ? `folder ${index - (index % 25)}` : "root", `Folder ${index + 1}`, folder),
  ),
  ...Array.from({ length: 5000 }, (_, index) => item(`${index}`, `folder ${index % 500}`, `Document ${index + 1}`)),
];

export const FiveThousandDocuments = () => <Panel items={manyItems} />;
