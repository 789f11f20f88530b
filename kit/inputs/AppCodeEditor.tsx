import { classNames } from "@kit/foundation/classNames";
import { useTheme } from "@kit/foundation/theme/theme";
import { useTranslate } from "@kit/text/translation";
import { type ComponentProps, type CSSProperties, useEffect, useId, useState } from "react";
import css from "./AppCodeEditor.module.css";
import { AppInputLabel } from "./AppInputLabel";

export interface AppCodeEditorProps extends Omit<ComponentProps<"textarea">, "value" | "onChange" | "style"> {
  value?: string;
  setValue?: (code: string) => void;
  /** Told every edit, after `setValue`. */
  onChange?: (code: string) => void;
  showTextInputLabel?: boolean;
  label?: string;
  isMandatory?: boolean;
  textInputLabelStyle?: CSSProperties;
  /** Style of the box around the editing area. */
  wrapperStyle?: CSSProperties;
  /** Style of the editing area. */
  inputStyle?: CSSProperties;
  /** Accepted without effect. */
  height?: number;
  labelStyle?: CSSProperties;
}

/** Beyond it, colouring would be felt at each key press. */
const longestColouredCode = 50_000;

type Highlight = (code: string) => string;
const loadPython = () => import("./highlightPython").then((module) => module.highlightPython);

/** A plain text area over a coloured copy of its text. */
export function AppCodeEditor({
  value = "",
  setValue,
  onChange,
  showTextInputLabel = false,
  label = "",
  isMandatory = false,
  textInputLabelStyle,
  wrapperStyle,
  inputStyle,
  placeholder,
  height: _height,
  labelStyle: _labelStyle,
  ...rest
}: AppCodeEditorProps) {
  const { mode } = useTheme();
  const translate = useTranslate();
  const ownId = useId();
  const id = rest.id ?? ownId;
  const [highlight, setHighlight] = useState<Highlight>();

  useEffect(() => {
    loadPython().then(
      (python) => setHighlight(() => python),
      (error) => console.error("Code is shown without colours:", error),
    );
  }, []);

  // A line break at the very end would not be given a line of its own.
  const shownCode = `${value}\n`;
  const html = value.length <= longestColouredCode ? highlight?.(shownCode) : undefined;

  return (
    <div className={css.column}>
      {showTextInputLabel && (
        <AppInputLabel
          label={label}
          isMandatory={isMandatory}
          htmlFor={id}
          style={{ margin: "10px 0 5px 10px", ...textInputLabelStyle }}
        />
      )}
      <div className={classNames(css.box, `vq-code-editor-${mode}`)} data-mode={mode} style={wrapperStyle}>
        <div className={css.area} style={inputStyle}>
          {html === undefined ? (
            <pre className={css.code} aria-hidden>
              {shownCode}
            </pre>
          ) : (
            // biome-ignore lint/security/noDangerouslySetInnerHtml: the highlighter escapes the code
            <pre className={css.code} aria-hidden dangerouslySetInnerHTML={{ __html: html }} />
          )}
          <textarea
            spellCheck={false}
            autoCapitalize="off"
            aria-label={label && !showTextInputLabel ? translate(label) : undefined}
            {...rest}
            id={id}
            className={css.input}
            placeholder={placeholder && translate(placeholder)}
            value={value}
            onChange={(event) => {
              setValue?.(event.target.value);
              onChange?.(event.target.value);
            }}
          />
        </div>
      </div>
    </div>
  );
}
