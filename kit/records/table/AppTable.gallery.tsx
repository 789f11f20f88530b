/*
 * Shows the table with action menus, ranked columns, plain texts, no rows and long lists, and the
 * page bar by itself. `headers`, `agents` and `actions` are shared between stories, and the long
 * lists repeat the three agents under new ids.
 */
import { Assets } from "@kit/foundation/Assets";
import { useState } from "react";
import { AppPagination } from "../AppPagination";
import { AppTable } from "./AppTable";

const headers = [
  { title: "ID", width: 0.00001 },
  { title: "Name", width: 0.25 },
  { title: "Description", width: 0.4 },
  { title: "Type", width: 0.15 },
  { title: "Actions", width: 0.1, isAction: true },
];
/**
 * Each triple becomes an object whose properties stand in the order of `headers`: id, name,
 * description, type, actions. The ids run from `agent-0` to `agent-2`.
 */
const agents = [
  [
    "Account briefing",
    "Summarises an account before a meeting: open offers, contacts, last conversations",
    "Assistant",
  ],
  ["Budget checker", "Compares spending with the plan and names the lines that need a decision", "Operator"],
  ["Data analyst", "No description provided", "Programmer"],
].map(([name, description, type], index) => ({ id: `agent-${index}`, name, description, type, actions: " " }));
const actions = [
  { id: "EDIT", label: "Edit", icon: Assets.icons.edit },
  { id: "COPY", label: "Duplicate", icon: Assets.icons.duplicate },
  { id: "DELETE", label: "Delete", icon: Assets.icons.delete },
];

export const WithMenu = () => (
  <AppTable headers={headers} items={agents} actions={actions} showDropDownMenuForActions mainActionLabel="View" />
);
/**
 * `actions` is taken out of the agent and put back last. Spread with the rest, it would stand
 * before `updated` and `score`, out of step with the headers.
 */
export const Ranks = () => (
  <AppTable
    headers={[
      { title: "ID", width: 0.00001 },
      { title: "Name", width: 0.25 },
      { title: "Description", width: 0.4, isSecondary: true, onPhone: "secondLine" },
      { title: "Type", width: 0.15, isSecondary: true },
      { title: "Updated", width: 0.15, isSecondary: true, onPhone: "hidden" },
      { title: "Score", width: 0.1, isNumeric: true },
      { title: "Actions", width: 0.1 },
    ]}
    items={agents.map(({ actions: blank, ...agent }, index) => ({
      ...agent,
      updated: "04 Jun 26",
      score: ["0.93", "11.1", "104.25"][index],
      actions: blank,
    }))}
    actions={actions}
    showDropDownMenuForActions
    mainActionLabel="View"
  />
);
export const ReservedActions = () => (
  <AppTable headers={headers} items={agents} actionButtons handleDocumentSelection={() => {}} />
);
/**
 * The title `Benchmark` belongs to the property `name`, so a title needn't match a property.
 */
export const TextsOnly = () => (
  <AppTable
    headers={[{ title: "Benchmark" }, { title: "Score" }]}
    items={[{ name: "Supplier questions", score: "0.93" }]}
  />
);
export const Empty = () => <AppTable headers={headers} />;
/**
 * `index % 3` repeats the three agents. The new `id` must follow the spread, or it would be
 * overwritten and the 45 rows would share three ids.
 */
export const ManyRows = () => (
  <AppTable
    headers={headers}
    items={Array.from({ length: 45 }, (_, index) => ({ ...agents[index % 3], id: `agent-${index}` }))}
    showPagination
    style={{ maxHeight: 200 }}
  />
);
/**
 * The numbered names, `Agent 1` to `Agent 5000`, tell the repeated rows apart.
 */
export const FiveThousandRows = () => (
  <AppTable
    headers={headers}
    items={Array.from({ length: 5000 }, (_, index) => ({
      ...agents[index % 3],
      id: `agent-${index}`,
      name: `Agent ${index + 1}`,
    }))}
    actions={actions}
    showDropDownMenuForActions
    style={{ maxHeight: 300 }}
  />
);
/**
 * The bar keeps no page, so the story holds it. 390 records at 50 a page make 8 pages, and page 1
 * lists 1 2 3 4 5 … 8.
 */
export const Pages = () => {
  const [page, setPage] = useState(1);
  return <AppPagination totalCount={390} pageSize={50} currentPage={page} onPageChange={setPage} />;
};
