import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { platform } from "@page/data/testing/platform";
import { signInAs } from "@page/data/testing/signInAs";
import { holdBack } from "@page/data/testing/untilAnswered";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { userIds } from "@platform/seed/ids";
import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { useAppStateManager } from "./useAppStateManager";
import { usePromptCreation } from "./usePromptCreation";
import { workspaceLists } from "./workspaceLists";

it("makes one prompt of a text whose first answer was lost, also when another prompt was saved meanwhile", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  await signInAs("ines");
  const { id: activeWorkspaceID } = await platform.copyWorkspace();
  const { result } = renderHook(() => usePromptCreation(useAppStateManager()), {
    wrapper: ({ children }) => (
      <FrameStage user={{ id: userIds.ines }} state={{ activeWorkspaceID }}>
        <ToastProvider>{children}</ToastProvider>
      </FrameStage>
    ),
  });
  const save = (text: string) => act(() => result.current(text, [], false));
  const slow = holdBack("createCustomPrompt", "Slow");
  await platform.disturb("createCustomPrompt", { matching: "Lost", effect: "lose", times: 1 });
  await platform.disturb("getCustomPrompt", { effect: "fail", times: 1 });
  const saving = save("Slow");
  await save("Lost");
  await slow.send();
  await saving;
  await save("Lost");
  const labels = (await workspaceLists.customPrompts(activeWorkspaceID)).map(({ label }) => label);
  expect(labels.filter((label) => label === "Lost" || label === "Slow").sort()).toEqual(["Lost", "Slow"]);
});
