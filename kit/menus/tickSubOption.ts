import type { MenuOption, SubOption } from "./MenuProvider";

/**
 * The options after a press on a sub-option's box or switch. The press toggles the flag. In a single choice, it sets
 * this flag and clears the others.
 */
export function tickSubOption(
  options: readonly MenuOption[],
  option: MenuOption,
  ticked: SubOption,
  flag: "checked" | "ticked",
): MenuOption[] {
  const change = (subOption: SubOption): SubOption => {
    if (subOption.id === ticked.id) return { ...subOption, [flag]: option.isSingleOption || !subOption[flag] };
    return option.isSingleOption && subOption[flag] ? { ...subOption, [flag]: false } : subOption;
  };
  return options.map((candidate) =>
    candidate.uid === option.uid ? { ...candidate, subOptions: (candidate.subOptions ?? []).map(change) } : candidate,
  );
}
