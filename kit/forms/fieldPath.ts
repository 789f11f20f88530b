const paths = new Map<string, readonly string[]>();

/** The steps to a field: "hooks[0].name" is "hooks", "0", "name". */
function stepsOf(name: string): readonly string[] {
  let steps = paths.get(name);
  if (!steps) {
    steps = name.split(/[.[\]]+/).filter(Boolean);
    paths.set(name, steps);
  }
  return steps;
}

export function getIn(record: unknown, name: string): unknown {
  let found = record;
  for (const step of stepsOf(name)) {
    if (found === null || found === undefined) return undefined;
    found = (found as Record<string, unknown>)[step];
  }
  return found;
}

/** Copies the record with a new value for the field. All other parts are shared with the original. */
export function setIn<Holder extends object>(record: Holder, name: string, value: unknown): Holder {
  return setAt(record, stepsOf(name), value) as Holder;
}

function setAt(holder: unknown, [step, ...rest]: readonly string[], value: unknown): unknown {
  if (step === undefined) return value;
  const isHolder = typeof holder === "object" && holder !== null;
  const copy = (
    Array.isArray(holder) ? [...holder] : isHolder ? { ...holder } : /^\d+$/.test(step) ? [] : {}
  ) as Record<string, unknown>;
  copy[step] = setAt(copy[step], rest, value);
  return copy;
}

/** Whether a path is that of the field or of something inside its value. */
export const liesIn = (path: string, field: string) => {
  const steps = stepsOf(path);
  return stepsOf(field).every((step, depth) => step === steps[depth]);
};
