import type { SelectOption } from "@kit/fields/choice/AppMultipleSelectInput";
import { stringToHslColor } from "@kit/foundation/labelColour";
import type { Opened } from "@page/controls/records/storedFields";
import { withHiddenIds } from "@page/controls/records/withHiddenIds";
import type { AgentFunction } from "@page/data/model/agents";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { withoutBookkeeping } from "@page/data/records";
import type { StoredFunction } from "@page/state/AppState";
import { fieldText, parseField } from "../parseField";

interface MemberOption extends UserWorkspace, SelectOption {}

/** The form's values. */
export interface FunctionValues extends Partial<Omit<StoredFunction, "usersToHandOffTo">> {
  usersToHandOffTo?: MemberOption[];
}

type Members = readonly UserWorkspace[] | null | undefined;

export const storedFunction = (fn: AgentFunction): StoredFunction => ({
  ...fn,
  parameters: parseField(fn.parameters),
  headers: parseField(fn.headers),
  staticArgs: parseField(fn.staticArgs),
  requestType: fn.requestType?.toUpperCase(),
});

export function memberOption(member: UserWorkspace): MemberOption {
  const label = member.username || member.user_email || "";
  return { ...member, label, value: member.id, backgroundColor: stringToHslColor(label, 71) };
}

export const valuesOf = (fn: StoredFunction, members: Members): FunctionValues => ({
  ...fn,
  parameters: fn.parameters ?? {},
  headers: fn.headers ?? {},
  staticArgs: fn.staticArgs ?? {},
  authorisationType: fn.authorisationType?.toUpperCase(),
  usersToHandOffTo: (members ?? []).filter(({ id }) => fn.usersToHandOffTo?.includes(id)).map(memberOption),
});

interface OpenedFunction extends Opened<AgentFunction, FunctionValues> {
  /**
   * The ids of the people who are in the workspace now. When they could not be loaded, nobody counts as having left.
   */
  memberIds?: readonly string[];
}

const idsIn = (values?: FunctionValues) => (values?.usersToHandOffTo ?? []).flatMap(({ id }) => id || []);

/** The fields to store. */
export function fieldsOf(values: FunctionValues, opened?: OpenedFunction) {
  const { usersToHandOffTo, ...fields } = values;
  const { held, shown, memberIds } = opened ?? {};
  const people = withHiddenIds({ stored: held?.usersToHandOffTo, shown: idsIn(shown), chosen: idsIn(values) });
  return {
    ...withoutBookkeeping(fields),
    // The platform chooses the model for these calls, but still expects a value.
    model: "drevant",
    scope: fields.scope === ("none" as string) ? null : fields.scope,
    authorisationType: fields.authorisationType?.toLowerCase(),
    requestType: fields.requestType?.toLowerCase(),
    parameters: fieldText(fields.parameters || {}, held?.parameters),
    headers: fieldText(fields.headers || {}, held?.headers),
    staticArgs: fieldText(fields.staticArgs || {}, held?.staticArgs),
    usersToHandOffTo: memberIds ? people.filter((id) => memberIds.includes(id)) : people,
  } as Partial<AgentFunction>;
}
