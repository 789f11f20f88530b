import type { Workspace } from "@page/data/model/workspaces";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { appHistory } from "@page/state/Routing";
import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { useState } from "react";
import { expect, it, vi } from "vitest";
import type { ModalContentKey } from "./WorkspaceForm";
import { formValidationSchema } from "./WorkspaceFormValues";
import { WorkspaceModalContent } from "./WorkspaceModalContent";

const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));
const workspaces = [{ id: "W", customGenerationConfig: { domains: ["SUPPLY chain"] } }] as Workspace[];
const initialValues = { workspaceName: "Atlas", workspaceMed: false, domain: "HR", isMFAEnabled: true };

const handlers = { handleFormSubmit: vi.fn(), onSubmit: vi.fn(), handleWorkspaceDeletion: vi.fn() };

function Section() {
  const [modalContentKey, setModalContentKey] = useState<ModalContentKey>("UPDATE");
  return (
    <WorkspaceModalContent
      modalContentKey={modalContentKey}
      setModalContentKey={setModalContentKey}
      initialValues={initialValues}
      formValidationSchema={formValidationSchema}
      onValuesChange={() => {}}
      {...handlers}
    />
  );
}

it("saves valid values only, and deletes after a question", async () => {
  const { handleFormSubmit, onSubmit, handleWorkspaceDeletion } = handlers;
  appHistory.replace("/workspaces/W/admin/workspace_settings");
  render(
    <FrameStage user={{ id: "me" }} state={{ workspaces, activeWorkspaceID: "W" }}>
      <Section />
    </FrameStage>,
  );
  expect(screen.getByRole("switch", { name: "Enforce MFA for access" }).ariaChecked).toBe("true");
  expect(screen.getAllByRole("combobox").map((field) => field.textContent)).toEqual([
    expect.stringMatching(/^EditorialCustomer_service.*Hr.*DefaultSupply chain$/),
    "PrivatePublicIncognito",
  ]);

  const name = screen.getByRole("textbox");
  fireEvent.change(name, { target: { value: "" } });
  press("Save");
  await screen.findByText("Workspace name is a required field");
  expect([onSubmit.mock.calls.length, handleFormSubmit.mock.calls.length]).toEqual([1, 0]);
  fireEvent.change(name, { target: { value: "Atlas 2" } });
  press("Save");
  await waitFor(() =>
    expect(handleFormSubmit).toHaveBeenCalledWith({ ...initialValues, workspaceName: "Atlas 2" }, true),
  );

  press("Delete");
  press("Cancel");
  press("Delete");
  press("Confirm");
  expect(handleWorkspaceDeletion).toHaveBeenCalledOnce();
  expect(location.pathname).toBe("/workspaces");
});
