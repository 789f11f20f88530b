/*
 * Examples of the menu, its sub-pages, its popup and its single rows. One list of options feeds
 * the menu examples, and `forcedUIDDisplayed` picks the sub-page that is open from the start. The
 * rows at the end are drawn without a menu around them.
 */
import { Assets } from "@kit/foundation/Assets";
import { AppDefaultOption } from "./AppDefaultOption";
import { AppMenuOptions } from "./AppMenuOptions";
import { AppMenuOptionsPopup } from "./AppMenuOptionsPopup";
import { AppMultiSelectionOptions } from "./AppMultiSelectionOptions";
import { AppMultiSwitchOptions } from "./AppMultiSwitchOptions";
import { DefaultBackOptionComponent } from "./DefaultBackOptionComponent";
import type { MenuOption } from "./MenuProvider";

/**
 * The options cover a check list with a single choice, a page of switches, a check list without
 * entries and a plain action without a sub-page. Each sub-option repeats the `uid` of its option,
 * because `AppDefaultMenuOption` finds the owner of a changed sub-option by it.
 */
const options: MenuOption[] = [
  {
    uid: "INTENT",
    label: "Event type",
    icon: Assets.icons.trainAI,
    isNavigation: true,
    isSingleOption: true,
    children: AppMultiSelectionOptions,
    subOptions: ["Task", "Meeting", "Risk"].map((title) => ({ id: title, uid: "INTENT", title })),
  },
  {
    uid: "SETTINGS",
    label: "Set analysis preferences",
    icon: Assets.icons.settings,
    isNavigation: true,
    children: AppMultiSwitchOptions,
    subOptions: ["SelfNLPCaption", "SplitNLPCaption"].map((title) => ({ id: title, uid: "SETTINGS", title })),
  },
  { uid: "EMPTY", label: "Labels", isNavigation: true, children: AppMultiSelectionOptions, subOptions: [] },
  { uid: "DELETE", label: "Delete", icon: Assets.icons.delete },
];

export const Menu = () => <AppMenuOptions options={options} style={{ width: 260 }} />;
/**
 * The empty setter ignores what the menu passes to it, so the forced page stays `INTENT`.
 */
export const CheckList = () => (
  <AppMenuOptions options={options} forcedUIDDisplayed="INTENT" setForcedUIDisplay={() => {}} style={{ width: 260 }} />
);
export const Switches = () => <AppMenuOptions options={options} forcedUIDDisplayed="SETTINGS" style={{ width: 260 }} />;
/**
 * An empty list is not the same as none: the sub-page opens and says that there are no options.
 */
export const NoSubOptions = () => (
  <AppMenuOptions options={options} forcedUIDDisplayed="EMPTY" style={{ width: 260 }} />
);
/**
 * The same options, reached through a trigger icon.
 */
export const InAPopup = () => (
  <AppMenuOptionsPopup
    options={options}
    popupTitleForMain="Options"
    popupTriggerIcon={Assets.icons.option}
    style={{ width: 260 }}
  />
);
/**
 * A bold row without an arrow, a row with an emoji on a coloured pill, and a long text that has to
 * share the width of 260 with an icon and an arrow.
 */
export const Rows = () => (
  <div style={{ width: 260 }}>
    <AppDefaultOption icon={Assets.icons.answerer} fontWeight="bold">
      Agents
    </AppDefaultOption>
    <AppDefaultOption item={{ emoji: "🚢", emojiBackgroundColor: "#ff934f" }} isNavigation preventTranslation>
      Harbour
    </AppDefaultOption>
    <AppDefaultOption icon={Assets.icons.bookmark} isNavigation preventTranslation>
      Notice periods and price rises of the northern region
    </AppDefaultOption>
  </div>
);
/**
 * The row that leads back from a sub-page, drawn alone with a section title.
 */
export const BackRow = () => (
  <DefaultBackOptionComponent isClickable isBackIconDisplayed sectionTitle="Connection : Warehouse" />
);
