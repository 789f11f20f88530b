import { Assets } from "@kit/foundation/Assets";
import { AppTable } from "@kit/records/table/AppTable";
import { useCopyText } from "@page/controls/useCopyText";
import { useAppStateManager } from "@page/state/useAppStateManager";
import type { CSSProperties } from "react";
import css from "./SiteFormFields.module.css";

const headers = [
  { title: "", width: 0.2 },
  { title: "", width: 0.7, onPhone: "secondLine" },
  { title: "", width: 0.1, isAction: true },
] as const;

interface SiteValidationRecordTableProps {
  values: { id?: string };
  wrapperStyle?: CSSProperties;
}

/** Shows the DNS record by which the owner of a domain proves the ownership. */
export function SiteValidationRecordTable({ values, wrapperStyle }: SiteValidationRecordTableProps) {
  const { sites } = useAppStateManager().state;
  const copyText = useCopyText();
  const token = sites.find(({ id }) => id === values.id)?.validationToken ?? "";
  const rows = [
    { name: "Hostname", value: "velquora._domainkey", actions: " " },
    { name: "Type", value: "TXT", actions: " " },
    { name: "Value", value: token || " ", actions: " " },
  ];
  return (
    <div className={css.records} style={wrapperStyle}>
      <AppTable
        headers={headers}
        items={rows}
        customEditIcon={Assets.icons.quickCopy}
        handleDocumentSelection={() => copyText(token, "🎉 Copied")}
      />
    </div>
  );
}
