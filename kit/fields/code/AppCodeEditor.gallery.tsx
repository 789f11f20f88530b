import { useState } from "react";
import { AppCodeEditor, type AppCodeEditorProps } from "./AppCodeEditor";

const code = `# Adds the totals of all open invoices.
def total(invoices, currency="EUR"):
    return sum(invoice["amount"] for invoice in invoices if invoice["open"] and invoice["currency"] == currency)


print(f"Open: {total([]):.2f}")
`;

function Editor({ value, ...rest }: AppCodeEditorProps) {
  const [text, setText] = useState(value);
  return <AppCodeEditor value={text} setValue={setText} showTextInputLabel {...rest} />;
}

export const Filled = () => <Editor label="Predefined code snippet" isMandatory value={code} />;
export const Empty = () => (
  <Editor label="Predefined code snippet" placeholder="Code that the agent starts from" value="" />
);
export const LongText = () => <Editor label="Predefined code snippet" value={code.repeat(20)} readOnly />;
