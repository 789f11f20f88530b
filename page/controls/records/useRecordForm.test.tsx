import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import type { CustomPrompt } from "@page/data/model/integrations";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import type { RecordEditor } from "./RecordSection";
import { useRecordForm } from "./useRecordForm";
import { withHiddenIds } from "./withHiddenIds";

it("keeps a reference that nobody has taken out, also when the page can't find its record any more", async () => {
  const found = new Set(["anna", "ben"]);
  const valuesOf = ({ label, availableToAgents }: CustomPrompt) => ({
    label,
    agents: (availableToAgents ?? []).filter((id) => found.has(id)),
  });
  const held: CustomPrompt = { id: "P", workspaceID: "W", label: "Offer", availableToAgents: ["anna", "ben", "new"] };
  const shown = valuesOf(held);
  const editor = { initialValues: shown, valuesOf, onSaved() {} } as unknown as RecordEditor<
    CustomPrompt,
    typeof shown
  >;
  let stored: object = {};
  const { result } = renderHook(
    () =>
      useRecordForm("customPrompts", editor, async (_, renew) => {
        const { label, agents } = renew(held, "agents");
        stored = {
          label,
          agents: withHiddenIds({ stored: held.availableToAgents, shown: shown.agents, chosen: agents }),
        };
        return held;
      }),
    {
      wrapper: ({ children }) => (
        <FrameStage user={{ id: "me" }} state={{}}>
          <ToastProvider>{children}</ToastProvider>
        </FrameStage>
      ),
    },
  );
  found.delete("ben");
  await result.current.onSubmit({ ...shown, label: "New offer" });
  expect(stored).toEqual({ label: "New offer", agents: ["anna", "ben", "new"] });
});
