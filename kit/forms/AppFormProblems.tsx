import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { useTranslate } from "@kit/text/translation";
import css from "./AppFormProblems.module.css";
import { useFormCell, useFormPart } from "./formState";

const noErrors = {};

/** After an attempt to send the form, names the fields that prevent it. A press on a name leads to the field. */
export function AppFormProblems() {
  const cell = useFormCell();
  const translate = useTranslate();
  const errors = useFormPart((form) => (form.submitCount > 0 ? form.errors : noErrors));
  const { places, validationSchema } = cell();
  const problems = places.problemsOf(errors, validationSchema);
  return (
    <div role="status" className={css.problems}>
      {problems.length > 0 && <AppIcon icon={Assets.icons.warning} size={18} color="var(--red)" tooltip="To correct" />}
      {problems.map(({ name, label }) => (
        <button key={name} type="button" className={css.problem} onClick={() => places.lead(name)}>
          {translate(label)}
        </button>
      ))}
    </div>
  );
}
