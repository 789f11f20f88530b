import type { QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { generateRowId } from "@page/data/generateRowId";
import { CustomPromptService } from "@page/data/services/CustomPromptService";
import { createOnce } from "@page/data/services/createOnce";
import { useRef } from "react";
import type { AppStateManager } from "./useAppStateManager";

const service = { create: CustomPromptService.createPrompt, update: CustomPromptService.updatePrompt };

const maxLabelLength = 20;

/** Saves a text as a custom prompt of the active workspace and tells the user how it went. */
export function usePromptCreation({ state, dispatch }: AppStateManager) {
  const toast = useToast();
  /**
   * The last text and the id of its prompt. When no answer came, the platform may have created the prompt all the same,
   * so the next try with the same text uses the same id.
   */
  const last = useRef({ id: "", asked: "" });

  return async function handleGenerationOfCustomPrompt(
    text: QuantumDocument | string,
    availableToAgents: string[],
    isRichText = true,
  ) {
    try {
      const prompt = isRichText ? getPlainText(text as QuantumDocument) : (text as string);
      if (!prompt) {
        toast.show("No prompt to save", { type: "warning" });
        return;
      }
      const type = String(generateRowId());
      if (state.customPrompts.some((held) => held.type === type)) {
        toast.show("promptCreationErrorCaptionBecauseDuplicated", { type: "danger" });
        return;
      }
      const workspaceID = state.activeWorkspaceID ?? "";
      const asked = `${workspaceID} ${prompt}`;
      if (last.current.asked !== asked) last.current = { id: crypto.randomUUID(), asked };
      const attempt = last.current;
      const created = await createOnce(service, {
        id: attempt.id,
        type,
        scope: type,
        label: prompt.length > maxLabelLength ? `${prompt.slice(0, maxLabelLength)}...` : prompt,
        promptLength: 256,
        interpolationString: prompt,
        workspaceID,
        availableToAgents,
      });
      attempt.asked = "";
      if (state.activeWorkspaceID === workspaceID) {
        dispatch("SET_CUSTOM_PROMPTS", [...state.customPrompts.filter(({ id }) => id !== created.id), created]);
      }
      toast.show("promptCreationSuccessCaption", { id: "create prompt", type: "success", position: "bottom" });
    } catch (error) {
      console.error("Error while creating a prompt:", error);
      toast.show("promptCreationErrorCaption", { id: "create prompt", type: "danger" });
    }
  };
}
