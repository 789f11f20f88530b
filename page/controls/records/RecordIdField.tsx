import { CopyableValueField } from "../CopyableValueField";

/** Shows the id of the edited record, or another value that can't be changed, in line with the form's fields. */
export const RecordIdField = ({ id, title = "ID" }: { id?: string; title?: string }) => (
  <CopyableValueField
    title={title}
    value={id}
    wrapperStyle={{ alignItems: "stretch", justifyContent: "start" }}
    titleStyle={{ margin: "10px 0 0 10px" }}
    textContainer={{ width: "auto", margin: "5px 5px 10px" }}
  />
);
