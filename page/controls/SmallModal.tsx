import { PageModal, type PageModalProps } from "./PageModal";

export interface SmallModalProps extends Omit<PageModalProps, "height"> {
  height?: number | "auto";
}

/** The small modal: the actions menu of narrow windows, short questions. */
export function SmallModal({ height = 400, ...rest }: SmallModalProps) {
  return (
    <PageModal
      modalStyle={{ height, width: "95%", maxWidth: 500, margin: "auto" }}
      modalInnerContentStyle={{ flex: 1, justifyContent: "space-evenly", gap: 15, padding: 30 }}
      {...rest}
    />
  );
}
