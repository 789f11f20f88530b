import { UserType } from "@page/data/model/enumerations";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import type { UserWorkspaceType } from "@page/data/model/users";

const labels: Partial<Record<UserType, string>> = {
  [UserType.ROOT]: "Owner",
  [UserType.SUPER_ADMIN]: "Admin",
  [UserType.CONTENT_ADMIN]: "Content Admin",
  [UserType.AI_ENGINEER]: "AI Engineer",
};

export const roleLabel = (role?: UserType | null) => (role && labels[role]) || "User";

/** The roles that a member can get. Nobody can be made the owner here. */
export const roleOptions = Object.values(UserType)
  .filter((role) => role !== UserType.ROOT && role !== UserType.BILLING_ADMIN)
  .map((value) => ({ value, label: roleLabel(value) }));

/** A member's role. The owner is the person whom the workspace names, whatever their record says. */
export function roleOf(memberId: string, roles: readonly UserWorkspaceType[], ownerId?: string | null): UserType {
  if (memberId === ownerId) return UserType.ROOT;
  return roles.find(({ userID }) => userID === memberId)?.userType ?? UserType.USER;
}

/**
 * The members, followed by people who have a role, and so access, but are not in the list because a change has failed
 * half-way. The platform doesn't tell their names.
 */
export function everybodyWithAccess(members: readonly UserWorkspace[], roles: readonly UserWorkspaceType[]) {
  const memberIds = new Set(members.map(({ id }) => id));
  const otherIds = new Set(roles.map(({ userID }) => userID).filter((id) => !memberIds.has(id)));
  return [...members, ...[...otherIds].map((id): UserWorkspace => ({ id }))];
}

interface Editor {
  isRoot: boolean;
  isAdmin: boolean;
}

/** Why the user may not change or remove a member with this role. Undefined when they may. */
export function refusalFor(role: UserType, { isRoot, isAdmin }: Editor): string | undefined {
  if (role === UserType.ROOT) return "Root account cannot be edited or deleted";
  if (role === UserType.SUPER_ADMIN && !isRoot) {
    return "A SuperAdmin can be edited or deleted only by the Root account";
  }
  return isRoot || isAdmin ? undefined : "Only Root or Admin can edit or delete a user";
}
