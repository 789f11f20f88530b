import type { QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { generateRowId } from "@page/data/generateRowId";
import { CustomPromptService } from "@page/data/services/CustomPromptService";
import type { AppStateManager } from "./useAppStateManager";

const maxLabelLength = 20;

/** Saves a text as a custom prompt of the active workspace and tells the user how it went. */
export function usePromptCreation({ state, dispatch }: AppStateManager) {
  const toast = useToast();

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
      const created = await CustomPromptService.createPrompt({
        type,
        scope: type,
        label: prompt.length > maxLabelLength ? `${prompt.slice(0, maxLabelLength)}...` : prompt,
        promptLength: 256,
        interpolationString: prompt,
        workspaceID: state.activeWorkspaceID ?? "",
        availableToAgents,
      });
      dispatch("SET_CUSTOM_PROMPTS", [...state.customPrompts, created]);
      toast.show("promptCreationSuccessCaption", { id: "create prompt", type: "success", position: "bottom" });
    } catch (error) {
      console.error("Error while creating a prompt:", error);
      toast.show("promptCreationErrorCaption", { id: "create prompt", type: "danger" });
    }
  };
}
