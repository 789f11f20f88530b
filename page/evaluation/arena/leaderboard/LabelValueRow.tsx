import { AppText } from "@kit/text/AppText";
import css from "./LabelValueRow.module.css";

/** A figure with its label. */
export const LabelValueRow = ({ label, data }: { label: string; data: string | number }) => (
  <div className={css.row}>
    <AppText fontWeight="bold">{label}</AppText>
    <AppText preventTranslation>{data}</AppText>
  </div>
);
