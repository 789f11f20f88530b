import { AppQuantumEditor } from "@kit/editor/AppQuantumEditor";
import type { QuantumDocument } from "@kit/editor/documentValues";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { AppLoader } from "@kit/waiting/AppLoader";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { useUser } from "@page/auth/userContext";
import { ActionButton } from "@page/controls/ActionButton";
import { S3downloadUrlRequest, S3uploadUrlRequest } from "@page/controls/storedFiles";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useCallback, useEffect, useRef, useState } from "react";
import type { SharedDocumentEditorProps } from "../SharedDocumentEditor";
import css from "./LiveDocument.module.css";
import { useSharedDocument } from "./useSharedDocument";

/** The editor of a shared document, or a notice while it isn't connected. */
export function LiveDocument({
  documentId,
  editMode,
  isInactive,
  isDeleted = false,
  onSocketConnectionChange,
  allowForHidingToolbar = false,
  showLabel = "Show Editor",
  hideLabel = "Hide Editor",
  contextualButtons,
  contextButtonLabel,
  onContextualButtonPress,
  wrapperStyle,
  children,
  title: _title,
  wrapperTitleStyle: _wrapperTitleStyle,
  onSocketSyncChange: _onSocketSyncChange,
  ...editorProps
}: Omit<SharedDocumentEditorProps, "isPDF">) {
  const { user } = useUser();
  const workspaceId = useAppHelpers().getActiveWorkspace()?.id;
  const [isShown, setIsShown] = useState(true);

  const newestCallbacks = useRef({ onSocketConnectionChange, setValue: editorProps.setValue });
  newestCallbacks.current = { onSocketConnectionChange, setValue: editorProps.setValue };
  const onStatus = useCallback((status: string) => newestCallbacks.current.onSocketConnectionChange?.(status), []);

  const session = useSharedDocument({
    documentId,
    workspaceId,
    userId: user.id,
    isEnabled: !!editMode && !isInactive,
    onStatus,
  });
  const { document, isLoaded, isLive, isConnected } = session;

  useEffect(() => {
    if (!document || !isConnected) return;
    // The caller held the last document until now, or knows nothing of what others wrote during an interruption.
    newestCallbacks.current.setValue?.(document.editor.children as QuantumDocument);
    // The editor has the focus now. A reload or a step back must not count as a new document.
    if (history.state?.isNewDocument) history.replaceState(null, "");
  }, [document, isConnected]);

  const editor = (
    <AppQuantumEditor
      forceTitle
      isToolBarVisible={false}
      allowImages={false}
      autoFocus={history.state?.isNewDocument}
      {...editorProps}
      editMode={editMode}
      documentId={documentId}
      workspaceid={workspaceId}
      username={user.username ?? undefined}
      rtcEditor={document?.editor}
      // A deleted document only shows its text, not the people in it.
      rtcProvider={isDeleted ? undefined : document?.connection}
      sharedType={document?.editor.sharedRoot}
      S3uploadUrlRequest={S3uploadUrlRequest}
      S3downloadUrlRequest={S3downloadUrlRequest}
    />
  );

  return (
    <div className={css.frame} data-hidden={!isShown && !isLive}>
      {allowForHidingToolbar && !isLive && (
        <div className={css.fold}>
          <AppText
            fontWeight="bold"
            color="var(--primary_text)"
            isClickable
            leftIcon={isShown ? Assets.icons.arrow_down : Assets.icons.arrow_right}
            iconSize={14}
            onPress={() => setIsShown(!isShown)}
          >
            {isShown ? hideLabel : showLabel}
          </AppText>
        </div>
      )}
      {(isShown || isLive) && (
        <div className={css.content} style={wrapperStyle}>
          {contextualButtons && (
            <AppText
              wrapperStyle={{ position: "absolute", top: 20, right: 20, zIndex: 1 }}
              color="var(--primary)"
              isClickable
              leftIcon={Assets.icons.clear}
              onPress={() => onContextualButtonPress?.()}
            >
              {contextButtonLabel}
            </AppText>
          )}
          {children}
          {!documentId ? (
            editor
          ) : !isLive && !isDeleted ? (
            <NotConnected isNetworkActive={session.isNetworkActive} onReconnect={session.reconnect} />
          ) : isLoaded ? (
            editor
          ) : (
            <AppLoader caption="Setting up real time collab" />
          )}
        </div>
      )}
    </div>
  );
}

const NotConnected = ({ isNetworkActive, onReconnect }: { isNetworkActive: boolean; onReconnect: () => void }) => (
  <div className={css.notConnected} role="status">
    <AppPlaceholderView
      icon={Assets.icons.orbit}
      size={30}
      mainCaption="NotConnectedCaption"
      subCaption="NotConnectedSubCaption"
      wrapperStyle={{ height: "auto", maxWidth: 400, maxHeight: 200 }}
    />
    <ActionButton title="Reconnect" isDisabled={!isNetworkActive} onPress={onReconnect} />
  </div>
);
