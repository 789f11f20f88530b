import { defaultKeymap, history, historyKeymap, indentWithTab } from "@codemirror/commands";
import { python } from "@codemirror/lang-python";
import {
  bracketMatching,
  ensureSyntaxTree,
  HighlightStyle,
  indentOnInput,
  indentUnit,
  syntaxHighlighting,
  syntaxTree,
} from "@codemirror/language";
import { linter, lintGutter } from "@codemirror/lint";
import { Annotation, Compartment, EditorState, type Extension } from "@codemirror/state";
import {
  drawSelection,
  EditorView,
  highlightActiveLine,
  highlightActiveLineGutter,
  keymap,
  lineNumbers,
  placeholder as placeholderOf,
} from "@codemirror/view";
import { tags } from "@lezer/highlight";
import { useEffect, useEffectEvent, useRef } from "react";
import css from "./CodeEditor.module.css";
import { pythonProblems } from "./pythonProblems";
import { tellOfInput } from "./tellOfInput";

export interface CodeEditorProps {
  value: string;
  onChange: (code: string) => void;
  /** Called with the first problem in the code and its line, or with undefined when there is none. */
  onProblem: (problem: string | undefined) => void;
  placeholder?: string;
  readOnly?: boolean;
  /** Attributes for the element that receives the keys. */
  attributes: Record<string, string | undefined>;
}

const colours = HighlightStyle.define([
  { tag: tags.comment, class: css.comment },
  { tag: [tags.keyword, tags.operatorKeyword, tags.modifier], class: css.keyword },
  { tag: [tags.string, tags.number, tags.bool, tags.null], class: css.value },
  { tag: [tags.definition(tags.variableName), tags.function(tags.variableName), tags.className], class: css.name },
]);

/**
 * Tab indents the code. Keyboard users leave the editor with Escape: for this time, the next Tab moves the focus on and
 * another Escape is passed on to the window.
 */
const leaveMs = 2000;
function leaving(): Extension {
  let leftAt = Number.NEGATIVE_INFINITY;
  return keymap.of([
    {
      key: "Escape",
      run(view) {
        if (Date.now() - leftAt < leaveMs) return false;
        leftAt = Date.now();
        view.setTabFocusMode(leaveMs);
        return true;
      },
    },
    indentWithTab,
  ]);
}

/** Marks changes that come from the field's value and not from the user. */
const given = Annotation.define<boolean>();

const baseExtensions = () => [
  lineNumbers(),
  highlightActiveLineGutter(),
  highlightActiveLine(),
  history(),
  drawSelection(),
  indentUnit.of("    "),
  indentOnInput(),
  bracketMatching(),
  python(),
  syntaxHighlighting(colours),
  lintGutter(),
  EditorView.lineWrapping,
  leaving(),
  keymap.of([...defaultKeymap, ...historyKeymap]),
];

/** Python with line numbers, colours and marks where it is wrong. It is large: load it when it is first shown. */
export default function CodeEditor({ value, onChange, onProblem, placeholder, readOnly, attributes }: CodeEditorProps) {
  const place = useRef<HTMLDivElement>(null);
  const editor = useRef<EditorView>(null);
  const settings = useRef(new Compartment());

  const currentSettings = () => [
    EditorState.readOnly.of(Boolean(readOnly)),
    EditorView.contentAttributes.of(
      Object.fromEntries(Object.entries(attributes).filter(([, text]) => text !== undefined)) as Record<string, string>,
    ),
    placeholderOf(placeholder ?? ""),
  ];

  const change = useEffectEvent(onChange);
  const reportProblem = useEffectEvent(onProblem);
  const create = useEffectEvent((parent: HTMLElement) => {
    const findProblems = linter(
      ({ state }) => {
        const tree = ensureSyntaxTree(state, state.doc.length, 100) ?? syntaxTree(state);
        const problems = pythonProblems(tree, state.doc.toString());
        const [first] = problems;
        reportProblem(first && `${first.message}, line ${state.doc.lineAt(first.from).number}`);
        return problems.map((problem) => ({ ...problem, severity: "error" }));
      },
      { delay: 500 },
    );
    const reportChange = EditorView.updateListener.of(({ docChanged, state, transactions }) => {
      const isGiven = transactions.some((transaction) => transaction.annotation(given));
      if (!docChanged || isGiven) return;
      tellOfInput(place.current);
      change(state.doc.toString());
    });
    return new EditorView({
      parent,
      doc: value,
      extensions: [baseExtensions(), findProblems, reportChange, settings.current.of(currentSettings())],
    });
  });

  useEffect(() => {
    const created = create(place.current as HTMLElement);
    editor.current = created;
    return () => created.destroy();
  }, []);

  const settingsAsText = JSON.stringify([placeholder, readOnly, attributes]);
  const applySettings = useEffectEvent(() =>
    editor.current?.dispatch({ effects: settings.current.reconfigure(currentSettings()) }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: the settings are applied when one of them has changed
  useEffect(() => applySettings(), [settingsAsText]);

  useEffect(() => {
    const view = editor.current;
    const shown = view?.state.doc.toString();
    // Ignores the user's own text, which the form passes back. The editor has its own line ends.
    if (!view || shown === value.replaceAll(/\r\n?/g, "\n")) return;
    view.dispatch({
      changes: { from: 0, to: view.state.doc.length, insert: value },
      annotations: given.of(true),
    });
  }, [value]);

  return <div ref={place} className={css.editor} />;
}
