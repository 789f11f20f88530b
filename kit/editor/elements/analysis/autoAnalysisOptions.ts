import { Assets } from "@kit/foundation/Assets";
import { AppMultiSelectionOptions } from "@kit/menus/AppMultiSelectionOptions";
import { AppMultiSwitchOptions } from "@kit/menus/AppMultiSwitchOptions";
import type { MenuOption } from "@kit/menus/MenuProvider";
import { QuantumConfig } from "../../library/QuantumConfig";
import { SingleSelectionComponentWithIcon } from "./SingleSelectionComponentWithIcon";

const { icons } = Assets;

/** What a line of a text can be about. `icon` is shown when it is done. */
export const EVENT_TYPES = [
  { id: "TASK", label: "Task", icon: icons.check, openIcon: icons.uncheck },
  { id: "ISSUE", label: "Issue", icon: icons.issue, openIcon: icons.issue },
  { id: "MEETING", label: "Meeting", icon: icons.meeting, openIcon: icons.meeting },
  { id: "REQUI", label: "Requirement", icon: icons.requirement, openIcon: icons.requirement },
  { id: "DECISION", label: "Decision", icon: icons.decision, openIcon: icons.decision },
  { id: "PLAN", label: "Plan", icon: icons.plan, openIcon: icons.plan },
  { id: "RISK", label: "Risk", icon: icons.risk, openIcon: icons.risk },
] as const;

export const PRIORITY_OPTIONS = [
  { id: "HIGH", label: "High", icon: icons.highPriority, color: "red" },
  { id: "MEDIUM", label: "Medium", icon: icons.mediumPriority, color: "orange" },
  { id: "LOW", label: "Low", icon: icons.lowPriority, color: "green" },
] as const;

export const AUTO_ANALYSIS_MENU_OPTIONS: MenuOption[] = [
  {
    uid: "INTENT",
    label: "Event type",
    icon: icons.trainAI,
    isNavigation: true,
    isSingleOption: true,
    children: AppMultiSelectionOptions,
    subOptions: EVENT_TYPES.map(({ id, label }) => ({ id, title: label, checked: false, uid: "INTENT" })),
  },
  {
    uid: "PRIORITY",
    label: "Priority",
    icon: icons.highPriority,
    isNavigation: true,
    isSingleOption: true,
    children: SingleSelectionComponentWithIcon,
    subOptions: PRIORITY_OPTIONS.map(({ id, label, icon, color }) => ({
      id,
      title: label,
      icon,
      checked: false,
      activeColor: color,
      uid: "PRIORITY",
    })),
  },
  {
    uid: "SETTINGS",
    label: "Set analysis preferences",
    icon: icons.settings,
    isNavigation: true,
    children: AppMultiSwitchOptions,
    subOptions: QuantumConfig.NLP_OPTIONS.map(({ id, label }) => ({
      id,
      title: label,
      ticked: false,
      uid: "SETTINGS",
    })),
  },
];
