import { CopyableValueField } from "../CopyableValueField";

/** The id of the record that a form edits, in line with the form's fields. */
export const RecordIdField = ({ id }: { id?: string }) => (
  <CopyableValueField
    title="ID"
    value={id}
    titleStyle={{ marginLeft: 10 }}
    textContainer={{ width: "calc(100% - 10px)", margin: "5px 5px 10px" }}
  />
);
