import { lazyNamed } from "@kit/foundation/lazyNamed";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppLoader } from "@kit/waiting/AppLoader";
import { steadyRegion } from "@page/controls/steadyRegion";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type ReactNode, Suspense, useEffect, useEffectEvent, useState } from "react";
import type { OpenChat } from "../OpenChat";
import { useChatRecord } from "../useChatRecord";
import { CanvasFailure } from "./CanvasFailure";
import css from "./ChatCanvas.module.css";

/** It brings the editor along, so it loads with the first canvas. */
const ChatCanvas = steadyRegion(lazyNamed(() => import("./ChatCanvas"), "ChatCanvas"));

/** The canvas of the open chat, if it has one, and what makes one. `onShown` can give it room. */
export function useCanvas(chat: OpenChat, onShown: () => void): { canvas?: ReactNode; handleCanvasCreation(): void } {
  const { chatObject, areMessagesLoaded } = useObservable(chat.state);
  const { activeWorkspaceID } = useAppStateManager().state;
  const { writeRecord } = useChatRecord(chat);
  /** The chat for which one is being made. */
  const [wantedFor, setWantedFor] = useState<OpenChat>();
  const { canvasID, canvasOperations, canvasLastChangesetID } = chatObject ?? {};

  useEffect(() => {
    if (!canvasOperations || canvasID) return;
    console.warn("Canvas operations or editor not available", { operations: true, editor: false });
  }, [canvasOperations, canvasID]);

  const isShown = areMessagesLoaded && (!!canvasID || wantedFor === chat);
  const giveRoom = useEffectEvent(onShown);
  useEffect(() => {
    if (isShown) giveRoom();
  }, [isShown]);

  return {
    handleCanvasCreation: () => setWantedFor(chat),
    canvas: isShown && (
      <section className={css.canvas} aria-label="Canvas">
        <CanvasFailure key={chat.id}>
          <Suspense fallback={<AppLoader caption="Loading..." />}>
            <ChatCanvas
              documentId={canvasID}
              workspaceid={activeWorkspaceID}
              dictationOwner={chat.draft.canvasDictation}
              canvasOperations={canvasOperations}
              canvasLastChangesetID={canvasLastChangesetID}
              storeProgress={(reached) => writeRecord({ canvasLastChangesetID: reached })}
              linkCanvas={(documentId) => writeRecord({ canvasID: documentId })}
              onLinkFailed={() => setWantedFor(undefined)}
            />
          </Suspense>
        </CanvasFailure>
      </section>
    ),
  };
}
