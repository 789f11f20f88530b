import "vanilla-jsoneditor/themes/jse-theme-dark.css";
import { classNames } from "@kit/foundation/classNames";
import { ThemeMode, useTheme } from "@kit/foundation/theme/theme";
import { type CSSProperties, useEffect, useEffectEvent, useRef } from "react";
import { type Content, createJSONEditor, Mode } from "vanilla-jsoneditor";
import css from "./JsonEditor.module.css";

/** What the editor holds now: a text, with the reason where it does not parse, or in a tree a value. */
export interface JsonChange {
  text?: string;
  value?: unknown;
  syntaxError?: string;
}

export interface JsonEditorProps {
  mode: "tree" | "text";
  /** A record is loaded again when its content changes, a text is loaded once. */
  json: unknown;
  onChange: (change: JsonChange) => void;
  onValidate?: (value: unknown) => unknown;
  onBlur?: () => void;
  label?: string;
  style?: CSSProperties;
}

function contentOf(json: unknown): Content {
  if (json === undefined) return { text: "" };
  return typeof json === "string" ? { text: json } : { json };
}

/** The JSON editor in the theme's colours. It is large: load it when it is first shown. */
export default function JsonEditor({ mode, json, onChange, onValidate, onBlur, label, style }: JsonEditorProps) {
  const { mode: themeMode } = useTheme();
  const place = useRef<HTMLDivElement>(null);
  const editor = useRef<ReturnType<typeof createJSONEditor>>(null);

  const create = useEffectEvent((target: HTMLElement) =>
    createJSONEditor({
      target,
      props: {
        mode: mode === "text" ? Mode.text : Mode.tree,
        content: contentOf(json),
        ariaLabel: label,
        navigationBar: false,
        statusBar: false,
      },
    }),
  );
  useEffect(() => {
    const created = create(place.current as HTMLElement);
    editor.current = created;
    return () => void created.destroy();
  }, []);

  useEffect(() => {
    editor.current?.updateProps({
      onBlur,
      validator: (value) => (onValidate?.(value) ?? []) as [],
      onChange(content, _previous, { contentErrors }) {
        const parseError = contentErrors && "parseError" in contentErrors ? contentErrors.parseError : undefined;
        onChange(
          "text" in content ? { text: content.text, syntaxError: parseError?.message } : { value: content.json },
        );
      },
    });
  });

  const loaded = useRef(json);
  useEffect(() => {
    const isSame = typeof json !== "object" || JSON.stringify(json) === JSON.stringify(loaded.current);
    if (!isSame) editor.current?.set(contentOf(json));
    loaded.current = json;
  }, [json]);

  const isDark = themeMode !== ThemeMode.LIGHT;
  return <div ref={place} className={classNames(css.editor, isDark && "jse-theme-dark")} style={style} />;
}
