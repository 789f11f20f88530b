import { platform } from "@page/data/testing/platform";
import { openPage } from "@page/frame/testing/openPage";
import { agentIds } from "@platform/seed/ids";
import { fireEvent, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import "./ArenaLeaderboardContainer";

it("counts the battles of all pages, and says when some are missing", async () => {
  const { id, idOf } = await platform.copyWorkspace();
  await platform.addRecords("ArenaBattle", 250, { workspaceID: id, winnerID: idOf(agentIds.analyst) });
  await platform.disturb("ArenaBattlesByWorkspace", { fromCall: 2, times: 1, effect: "fail" });
  vi.spyOn(console, "error").mockReturnValue();
  await openPage({ as: "owner", address: `/workspaces/${id}/arena_leaderboard` });
  screen.getByText("Please select an agent mode");
  const mode = screen.getByRole("combobox", { name: "Select agent mode" });
  fireEvent.change(mode, { target: { value: 1 } });

  const wins = () => screen.getByText("#Wins:").parentElement?.textContent;
  const retry = await screen.findByText("Not all battles could be loaded. Try again");
  expect(wins()).not.toBe("#Wins:253");
  fireEvent.click(retry);
  // The seeded wins are included.
  await expect.poll(wins).toBe("#Wins:253");
  expect(screen.getAllByRole("listitem").map(({ textContent }) => textContent)).toEqual([
    "Order analyst252",
    "Offline helper1",
  ]);

  // For another mode the same battles are counted, without reading them again.
  const { ArenaBattlesByWorkspace: readings } = await platform.counts();
  fireEvent.change(mode, { target: { value: 3 } });
  await expect.poll(wins).toBe("#Wins:2");
  expect((await platform.counts()).ArenaBattlesByWorkspace).toBe(readings);
});
