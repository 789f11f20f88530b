import { OutputStreamService } from "@page/data/services/OutputStreamService";
import { signInAs } from "@page/data/testing/signInAs";
import { workspaceIds } from "@platform/seed/ids";
import { expect, it, vi } from "vitest";
import { followOutputStream, type StreamUpdate } from "./followOutputStream";

it("gives the text that was complete before anybody listened, then each change, until it is stopped", async () => {
  await signInAs("mia");
  const input = { content: "", workspaceID: workspaceIds.support, type: "answerer", status: "pending" } as const;
  const { id } = await OutputStreamService.createOutputStream(input);
  const metadata = JSON.stringify({ activeDoc: "d1" });
  await OutputStreamService.updateOutputStream(id, { content: "All of it", metadata, status: "fulfilled" });

  const updates: StreamUpdate[] = [];
  const stop = followOutputStream(id, (update) => updates.push(update));
  const whole = { content: "All of it", activeDoc: "d1" };
  await vi.waitFor(() =>
    expect(updates).toEqual([
      { ...whole, status: "inProgress" },
      { ...whole, status: "fulfilled" },
    ]),
  );

  await OutputStreamService.updateOutputStream(id, { content: "More", metadata: null });
  await vi.waitFor(() => expect(updates.at(-1)).toEqual({ content: "More", status: "fulfilled" }));
  const heardByOther = vi.fn();
  const stopOther = followOutputStream(id, heardByOther);
  await vi.waitFor(() => expect(heardByOther).toHaveBeenCalled());
  stop();
  await OutputStreamService.updateOutputStream(id, { content: "Unheard" });
  await vi.waitFor(() => expect(heardByOther).toHaveBeenCalledWith({ content: "Unheard", status: "fulfilled" }));
  stopOther();
  expect(updates).toHaveLength(3);
});
