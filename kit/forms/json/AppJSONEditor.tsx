import { inkOf } from "@kit/foundation/inkOf";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, useRef, useState } from "react";
import { JsonField, type JsonLabelProps } from "./JsonField";
import { type JsonReading, parseJsonText } from "./parseJsonText";

export interface AppJSONEditorProps extends JsonLabelProps {
  /** A value, or its text. */
  json?: unknown;
  /** Values that parse are checked against it. */
  schema?: { validate: (value: unknown) => Promise<unknown> };
  /** Called with the current text and, if it can be parsed, with its value. */
  onValueChange?: (change: { json: string; value?: unknown }) => void;
  onBlur?: () => void;
  width?: CSSProperties["width"];
  height?: CSSProperties["height"];
  hasTools?: boolean;
  errorStyle?: CSSProperties;
  errorWrapperStyle?: CSSProperties;
}

const noValue = {};

const syntaxProblem = (text: string, reading: JsonReading) =>
  reading.problem && text.trim() ? `Line ${reading.wrongLine}: ${reading.problem}` : undefined;

/** JSON edited as text, with the reason below it while something is wrong. */
export function AppJSONEditor({
  json = noValue,
  schema,
  onValueChange,
  onBlur,
  width = "100%",
  height = "300px",
  hasTools,
  errorStyle,
  errorWrapperStyle,
  ...labelProps
}: AppJSONEditorProps) {
  const given = typeof json === "string" ? parseJsonText(json) : { value: json };
  // The editor may start with an invalid text, when its section was closed and is opened again.
  const [error, setError] = useState(typeof json === "string" ? syntaxProblem(json, given) : undefined);
  const latestText = useRef<string>(undefined);

  async function judge(text: string, reading: JsonReading) {
    latestText.current = text;
    const isChecked = schema && "value" in reading && reading.value;
    const problem = isChecked
      ? await schema.validate(reading.value).then(
          () => undefined,
          (reason: Error) => reason.message,
        )
      : syntaxProblem(text, reading);
    // The check of a later text may have finished before.
    if (latestText.current === text) setError(problem);
  }

  return (
    <>
      <JsonField
        {...labelProps}
        mode="text"
        json={"value" in given ? given.value : json}
        onBlur={onBlur}
        hasTools={hasTools}
        isInvalid={Boolean(error)}
        onChange={(change) => {
          const text = change.text ?? JSON.stringify(change.value);
          const reading = parseJsonText(text);
          void judge(text, reading);
          onValueChange?.({ json: text, value: "value" in reading ? reading.value : undefined });
        }}
        style={{ flex: "none", width, height }}
      />
      {error && (
        <div style={{ marginLeft: 20, ...errorWrapperStyle }}>
          <AppText role="alert" color={inkOf("var(--red)")} style={errorStyle}>
            {error}
          </AppText>
        </div>
      )}
    </>
  );
}
