import { ThemeMode, useTheme } from "@kit/foundation/theme/theme";
import { EnvironmentConfig, HostConfig } from "@page/session/EnvironmentConfig";
import css from "./SupportChatWidget.module.css";

const { SUPPORT_WORKSPACE, SUPPORT_AGENT } = EnvironmentConfig;

/** A chat with the platform's support agent. It shows the agent's public page. */
export function SupportChatWidget() {
  const theme = useTheme().mode === ThemeMode.LIGHT ? "vq_light" : "vq_dark";
  return (
    <div id="vqChatWidget" className={css.widget}>
      <iframe
        id="vqWidget"
        className={css.frame}
        title="Ask Velquora"
        src={`https://${HostConfig.AGENT_PAGE_HOST}/${SUPPORT_WORKSPACE}/${SUPPORT_AGENT}/${theme}`}
      />
    </div>
  );
}
