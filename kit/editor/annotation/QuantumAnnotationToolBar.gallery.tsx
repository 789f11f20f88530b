import { useMemo, useState } from "react";
import { Slate } from "slate-react";
import { createQuantumEditor } from "../behaviour/createQuantumEditor";
import { emptyEditorValue, initialState, type NERStyle } from "../documentValues";
import { QuantumEditorProvider } from "../QuantumEditorContext";
import { sampleLabels } from "../samples/sampleDocuments";
import { QuantumAnnotationToolBar, type QuantumAnnotationToolBarProps } from "./QuantumAnnotationToolBar";

function Labels({
  styles = sampleLabels,
  ...props
}: Partial<QuantumAnnotationToolBarProps> & { styles?: readonly NERStyle[] }) {
  const editor = useMemo(() => createQuantumEditor({}), []);
  const [pressed, setPressed] = useState("");
  return (
    <QuantumEditorProvider
      editorState={emptyEditorValue}
      rawEditorState={editor}
      onChange={() => {}}
      NERStyles={styles}
    >
      <Slate editor={editor} initialValue={emptyEditorValue}>
        <QuantumAnnotationToolBar {...props} handleAnnotation={setPressed} />
        <output>{pressed}</output>
      </Slate>
    </QuantumEditorProvider>
  );
}

export const Workspace = ({ styles }: { styles?: readonly NERStyle[] }) => <Labels styles={styles} />;
export const Defaults = () => <Labels styles={initialState.NERStyles} />;
export const Disabled = () => <Labels isDisabled />;
export const WithNewLabels = () => <Labels isContextualAdditionEnabled />;
