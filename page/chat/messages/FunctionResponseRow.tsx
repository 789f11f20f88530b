import { type FunctionCallDetail, parsedValue } from "@kit/chat/ChatMessageMetadata";
import { AppJSONViewer } from "@kit/records/AppJSONViewer";
import { AppText } from "@kit/text/AppText";
import { JsonViewOrPlaceholder } from "@page/controls/JsonViewOrPlaceholder";
import css from "./SourcesDetails.module.css";

/** A function's name and its result. */
export function FunctionResponseRow({ fn: { name, response } }: { fn: FunctionCallDetail }) {
  // The result may be JSON text or any other text.
  const value = parsedValue<unknown>(response) ?? response;
  const isPlain = Boolean(value) && typeof value !== "object";
  return (
    <div className={css.response}>
      <AppText
        preventTranslation
        numberOfLines={1}
        fontWeight="bold"
        color="var(--primary_text)"
        style={{ width: "80%" }}
      >
        {name}
      </AppText>
      {isPlain ? <AppJSONViewer json={value} /> : <JsonViewOrPlaceholder data={value as object} />}
    </div>
  );
}
