import { Assets } from "@kit/foundation/Assets";
import { ThemeMode, useTheme } from "@kit/foundation/theme/theme";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { DelayedRender } from "@kit/waiting/DelayedRender";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { draftOf } from "@page/controls/chat/Draft";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { ArenaAgentChat } from "./ArenaAgentChat";
import { ArenaChatInput } from "./ArenaChatInput";
import { ArenaHeader } from "./ArenaHeader";
import { ArenaPlaceholder } from "./ArenaPlaceholder";
import css from "./ArenaScreen.module.css";
import { noMode, useArenaAgents } from "./arenaModes";
import { Confetti } from "./Confetti";
import { type ArenaRound, type Side, useArenaRound } from "./useArenaRound";
import { useSharedPrompt } from "./useSharedPrompt";

const sides: Side[] = [0, 1];

/** Two agents answer the same prompt side by side, and an administrator decides which answer is better. */
export function ArenaScreen() {
  const { activeWorkspaceID } = useAppStateManager().state;
  const { getAgent } = useAppHelpers();
  const { user } = useUser();
  const toast = useToast();
  const { round, change, isReadyToSend, ...battle } = useArenaRound();
  const draft = draftOf(user.id, `arena ${activeWorkspaceID}`);
  const prompt = useSharedPrompt(round, draft);
  const [hasConfetti, setHasConfetti] = useState(false);

  function setWinner({ number, battleId, winnerId }: ArenaRound, agentId: string) {
    if (agentId === winnerId) return;
    change(number, () => ({ winnerId: agentId }));
    if (!battleId) return;
    const isOwnModel = getAgent(agentId)?.type === "open";
    if (isOwnModel) toast.show("🦉 Velquora won! Yay!", { type: "success", placement: "top", duration: 4000 });
    else toast.show("🤖 A closed sourced model won!", { type: "danger", placement: "center", duration: 4000 });
    setHasConfetti(isOwnModel);
  }

  function send(text: string) {
    const isReady = isReadyToSend();
    return isReady === "soon" ? prompt.sendSoon(text) : isReady && prompt.send(text);
  }

  return (
    <AppBaseScreen contentContainerStyle={{ flex: "1 0 auto" }}>
      <ArenaHeader />
      {round ? (
        <>
          <div className={css.columns}>
            {sides.map((side) => (
              <ArenaAgentChat
                key={`${round.number} ${side}`}
                agentId={round.stage === "shuffling" ? undefined : round.agentIds[side]}
                _agentName={getAgent(round.agentIds[side])?.label}
                workspaceId={activeWorkspaceID}
                chatId_prop={round.chatIds[side]}
                isFirstMessage={round.isFirstMessage}
                setIsFirstMessage={(isFirstMessage) => change(round.number, () => ({ isFirstMessage }))}
                onChatCreated={(chatId) => battle.takeChat(round.number, side, chatId)}
                setAgent={(agentId) => battle.setAgent(side, agentId)}
                isWinner={round.winnerId === round.agentIds[side]}
                setWinner={(agentId) => setWinner(round, agentId)}
                _inputText={prompt.text}
                stopCount={prompt.stopCount}
                onStreamStarted={() => battle.noteAnswer(round.number, side, { isStreaming: true })}
                onStreamFinished={(hasFailed) =>
                  battle.noteAnswer(round.number, side, { isStreaming: false, hasFailed })
                }
              />
            ))}
          </div>
          <footer className={css.footer}>
            <ArenaChatInput
              placeholder="Type your message here"
              draft={draft}
              isReady={round.stage !== "starting" && round.stage !== "shuffling"}
              isStreaming={round.isStreaming.includes(true)}
              onSend={send}
              onCancel={prompt.stop}
            />
            <div className={css.below}>
              <AppText
                isClickable
                leftIcon={Assets.icons.newBattle}
                leftIconColor="var(--primary)"
                iconSize={18}
                onPress={battle.startNewRound}
              >
                New round
              </AppText>
              <ThemeSwitch />
            </div>
          </footer>
        </>
      ) : (
        <NoRound />
      )}
      {hasConfetti && <Confetti onEnd={() => setHasConfetti(false)} />}
    </AppBaseScreen>
  );
}

function NoRound() {
  const { selectedArenaMode } = useAppStateManager().state;
  const { ownAgents } = useArenaAgents();
  if (selectedArenaMode === noMode) return <ArenaPlaceholder />;
  const explanation = (
    <ArenaPlaceholder mainCaption="You must have at least two agents of the same type in the workspace" />
  );
  // The agents may still be loading, so the explanation waits a moment.
  return ownAgents.length > 0 ? explanation : <DelayedRender>{explanation}</DelayedRender>;
}

/** Switches the theme until the page is closed. */
function ThemeSwitch() {
  const { mode, setMode } = useTheme();
  const isDark = mode === ThemeMode.DARK;
  return (
    <AppIcon
      icon={Assets.icons.theme_adjust}
      tooltip="Theme"
      isClickable
      onPress={() => setMode(isDark ? ThemeMode.LIGHT : ThemeMode.DARK)}
      style={{ rotate: isDark ? "180deg" : undefined }}
      wrapperStyle={{ padding: 5 }}
    />
  );
}
