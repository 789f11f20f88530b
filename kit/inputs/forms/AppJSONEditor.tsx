import { AppText } from "@kit/text/AppText";
import { type CSSProperties, useRef, useState } from "react";
import type { JsonChange } from "./JsonEditor";
import { JsonField, type JsonLabelProps, parseJson } from "./JsonField";

export interface AppJSONEditorProps extends JsonLabelProps {
  /** A value, or its text. */
  json?: unknown;
  /** Values that parse are checked against it. */
  schema?: { validate: (value: unknown) => Promise<unknown> };
  /** Told the current text and, where it parses, what it means. */
  onValueChange?: (change: { json: string; value?: unknown }) => void;
  onBlur?: () => void;
  width?: CSSProperties["width"];
  height?: CSSProperties["height"];
  errorStyle?: CSSProperties;
  errorWrapperStyle?: CSSProperties;
}

const noValue = {};

/** JSON edited as text, with the reason below it while something is wrong. */
export function AppJSONEditor({
  json = noValue,
  schema,
  onValueChange,
  onBlur,
  width = "100%",
  height = "300px",
  errorStyle,
  errorWrapperStyle,
  ...labelProps
}: AppJSONEditorProps) {
  const [error, setError] = useState<string>();
  const latestChange = useRef<JsonChange>(undefined);

  async function judge(change: JsonChange, value: unknown) {
    latestChange.current = change;
    const problem = value
      ? await schema?.validate(value).then(
          () => undefined,
          (reason: Error) => reason.message,
        )
      : change.syntaxError;
    // A later text may have been judged sooner.
    if (latestChange.current === change) setError(problem);
  }

  return (
    <>
      <JsonField
        {...labelProps}
        mode="text"
        json={typeof json === "string" ? (parseJson(json) ?? json) : json}
        onBlur={onBlur}
        onChange={(change) => {
          const text = change.text ?? JSON.stringify(change.value);
          const value = parseJson(text);
          void judge(change, value);
          onValueChange?.({ json: text, value });
        }}
        style={{ width, height }}
      />
      {error && (
        <div style={{ marginLeft: 20, ...errorWrapperStyle }}>
          <AppText role="alert" color="var(--red)" style={errorStyle}>
            {error}
          </AppText>
        </div>
      )}
    </>
  );
}
