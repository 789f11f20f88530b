import { useFormCell } from "@kit/forms/formState";
import { useEffect, useRef } from "react";
import type { AgentValues } from "./AgentValues";
import { applyRules, type RuleFacts } from "./agentRules";

/** Applies the rules when somebody changes a field. Values that arrive from the platform stay as they are. */
export function useAgentRules(facts: RuleFacts) {
  const cell = useFormCell();
  const latest = useRef(facts);
  latest.current = facts;

  useEffect(() => {
    let { values, initialValues } = cell();
    return cell.subscribe(() => {
      const form = cell();
      const before = values as AgentValues;
      const isFilledAnew = form.initialValues !== initialValues || form.values === form.initialValues;
      values = form.values;
      initialValues = form.initialValues;
      if (isFilledAnew || before === values) return;
      const settled = applyRules(before, values, latest.current);
      if (settled === values) return;
      values = settled;
      form.setValues(settled);
    });
  }, [cell]);
}
