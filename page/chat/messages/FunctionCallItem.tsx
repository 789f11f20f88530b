import type { FunctionCallDetail } from "@kit/chat/ChatMessageMetadata";
import { AppText } from "@kit/text/AppText";
import css from "./SourcesDetails.module.css";

/** A chat or HTML function that an answer has used. */
export const FunctionCallItem = ({ fn: { name, type, description, response } }: { fn: FunctionCallDetail }) => (
  <div className={css.call}>
    <AppText preventTranslation numberOfLines={1} fontWeight="bold" color="var(--primary_text)">
      {`${name} - ${type}`}
    </AppText>
    <AppText preventTranslation numberOfLines={1}>
      {`Scenario: ${description ?? ""}`}
    </AppText>
    <AppText preventTranslation numberOfLines={1}>
      {`Response: ${typeof response === "string" ? response : (JSON.stringify(response) ?? "")}`}
    </AppText>
  </div>
);
