import { act, render } from "@testing-library/react";
import { useState } from "react";
import { AppQuantumEditor } from "../../AppQuantumEditor";
import type { AppQuantumEditorProps } from "../../AppQuantumEditorProps";
import type { QuantumDocument, QuantumElement } from "../../documentValues";
import type { QuantumEditor } from "../../QuantumEditor";

/** A screen that holds its document. */
function Screen({ value, ...props }: AppQuantumEditorProps) {
  const [document, setDocument] = useState(value);
  return <AppQuantumEditor {...props} value={document} setValue={setDocument} />;
}

/** The editor on a document, with ways to look at it and to change it as others do. */
export function showEditor(value: QuantumDocument, props: AppQuantumEditorProps = {}) {
  let editor: QuantumEditor | undefined;
  const takeEditor = (one: QuantumEditor) => {
    editor = one;
  };
  const view = render(<Screen {...props} value={value} setEditor={takeEditor} />);
  const current = () => editor as QuantumEditor;
  return {
    ...view,
    editor: current,
    edit: (change: (one: QuantumEditor) => void) => act(async () => change(current())),
    block: (index: number) => current().children[index] as QuantumElement,
  };
}
