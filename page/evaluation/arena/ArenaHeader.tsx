import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { appHistory, useLocation } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import css from "./ArenaHeader.module.css";
import { arenaModes } from "./arenaModes";

/** The header of the battles and of the leaderboard, with links from each to the other. */
export function ArenaHeader() {
  const { state, dispatch } = useAppStateManager();
  const isAtLeaderboard = useLocation().endsWith("/arena_leaderboard");
  const otherScreen = isAtLeaderboard ? "arena" : "arena_leaderboard";
  return (
    <header className={css.header}>
      <AppText
        className={css.title}
        fontWeight="bold"
        leftIcon={Assets.icons.arena}
        leftIconColor="var(--primary)"
        role="heading"
        aria-level={2}
      >
        Agents arena
      </AppText>
      <AppDropDown
        items={arenaModes}
        propertyLabel="name"
        propertyValue="id"
        selectedValue={state.selectedArenaMode}
        onValueChange={(mode: string) => dispatch("SET_SELECTED_ARENA_MODE", mode)}
        placeholder="Select agent mode"
        accessibilityLabel="Select agent mode"
        isElevated={false}
        wrapperContainer={{ width: 200 }}
      />
      <AppText
        fontWeight="bold"
        isClickable
        clickableViewWrapperStyle={{ marginLeft: "auto" }}
        onPress={() => appHistory.push(`/workspaces/${state.activeWorkspaceID}/${otherScreen}`)}
      >
        {isAtLeaderboard ? "Back to arena" : "View leaderboard"}
      </AppText>
    </header>
  );
}
