import type { Workspace } from "@page/data/model/workspaces";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { useAppHelpers } from "@page/state/useAppHelpers";
import type { ComponentType } from "react";
import { AnswererParametersSettings } from "./AnswererParametersSettings";
import { GenerationSettingsSection } from "./GenerationSettingsSection";
import type { HandleUpdate } from "./Parameters";
import { ParsingSettingsForm } from "./ParsingSettingsForm";

const workspace = {
  id: "W",
  title: "Supplier network",
  parsingConfig: { questionsLimit: 12, qaTemperature: 0.7 },
} as Workspace;

function Stored({ Panel }: { Panel: ComponentType<{ handleUpdate: HandleUpdate }> }) {
  const { getActiveWorkspace, updateWorkspaceInContext } = useAppHelpers();
  return (
    <Panel
      handleUpdate={(property, value) => {
        const held = getActiveWorkspace() as Workspace;
        updateWorkspaceInContext({ ...held, [property]: typeof value === "function" ? value(held) : value });
      }}
    />
  );
}

const shown = (Panel: ComponentType<{ handleUpdate: HandleUpdate }>) => () => (
  <FrameStage
    user={{ id: "me", replyLanguage: "def" }}
    state={{ activeWorkspaceID: "W", workspaces: [workspace], languagesConfig: [{ id: "sv", name: "Swedish" }] }}
  >
    <Stored Panel={Panel} />
  </FrameStage>
);

export const Parsing = shown(ParsingSettingsForm);
export const Answerer = shown(AnswererParametersSettings);
export const Generator = shown(GenerationSettingsSection);
