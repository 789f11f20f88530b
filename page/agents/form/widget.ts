import { HostConfig } from "@page/session/EnvironmentConfig";

interface Widget {
  workspaceId: string;
  agentId: string;
  forcedTheme?: string | null;
}

/** The address of the agent's public page. */
export function widgetAddress({ workspaceId, agentId, forcedTheme }: Widget) {
  const theme = forcedTheme === "light" || forcedTheme === "dark" ? `/vq_${forcedTheme}` : "";
  const path = [workspaceId, agentId].map(encodeURIComponent).join("/");
  return `https://${HostConfig.AGENT_PAGE_HOST}/${path}${theme}`;
}

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => entities[character] as string);

/** The code that the owner of a website pastes into a page. It adds a button that opens the agent's chat. */
export const widgetEmbedCode = (
  widget: Widget,
  label: string,
) => `<div id="vqChatWidget" style="position: fixed; bottom: 10px; right: 10px; z-index: 10;">
  <style>
    #vqChatWidget { border: none; background: transparent; }
    #vqChatWidget.open { border: 0.5px solid grey; background: white; }
    .vqChatBtn { border: none; border-radius: 5px; padding: 10px 15px; margin: 5px; cursor: pointer; transition: background 0.3s; }
    #vqWidget { display: none; width: 360px; height: 400px; border: none; }
  </style>
  <iframe id="vqWidget" src="${escapeHtml(widgetAddress(widget))}"></iframe>
  <div style="display: flex; justify-content: space-between;">
    <button id="vqOpenChat" class="vqChatBtn" onclick="vqToggleChat(true)">Chat with ${escapeHtml(label)}</button>
    <button id="vqStartNew" class="vqChatBtn" style="display: none;" onclick="vqStartNewChat()">New chat</button>
    <button id="vqCloseChat" class="vqChatBtn" style="display: none;" onclick="vqToggleChat(false)">Close chat</button>
  </div>
  <script>
    function vqToggleChat(open) {
      const show = (id, isShown) => {
        document.getElementById(id).style.display = isShown ? "block" : "none";
      };
      document.getElementById("vqChatWidget").classList.toggle("open", open);
      show("vqWidget", open);
      show("vqOpenChat", !open);
      show("vqStartNew", open);
      show("vqCloseChat", open);
    }
    function vqStartNewChat() {
      document.getElementById("vqWidget").src = document.getElementById("vqWidget").src;
      vqToggleChat(true);
    }
  </script>
</div>`;
