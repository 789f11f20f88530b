import { AccountService } from "@page/data/services/AccountService";
import { signInAs } from "@page/data/testing/signInAs";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { HostConfig } from "@page/session/EnvironmentConfig";
import { appHistory } from "@page/state/appHistory";
import { userIds } from "@platform/seed/ids";
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { ProfileScreen } from "./ProfileScreen";

it("leaves the second factor to the browser, and knows of it when the user comes back", async () => {
  const token = await signInAs("mia");
  const openUrlOnWeb = vi.fn();
  Object.assign(globalThis, { desktopBridge: { getIdToken: async () => token, openUrlOnWeb } });
  appHistory.replace("/profile/profile_settings");
  render(
    <FrameStage user={{ id: userIds.mia, isMFAEnabled: false }} state={{}}>
      <ProfileScreen setCurrentView={() => {}} />
    </FrameStage>,
  );
  fireEvent.click(await screen.findByText("Enable Two-Factor Authentication"));
  expect(openUrlOnWeb).toHaveBeenCalledWith(`https://${HostConfig.WEB_APP_HOST}/profile/profile_settings`);
  screen.getByText("MFA will be set up in your browser");

  await AccountService.updateUser(userIds.mia, [{ property: "isMFAEnabled", value: true }]);
  fireEvent.focus(window);
  await screen.findByText("Disable Two-Factor Authentication");
  screen.getByText("MFA will be managed in your browser");
});
