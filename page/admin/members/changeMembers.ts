import type { UserType } from "@page/data/model/enumerations";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import type { UserWorkspaceType } from "@page/data/model/users";
import { withoutDeleted } from "@page/data/records";
import { allPages } from "@page/data/services/recordOperations";
import { UserService } from "@page/data/services/UserService";
import { WorkspaceQueryService } from "@page/data/services/WorkspaceQueryService";
import { WorkspaceService } from "@page/data/services/WorkspaceService";

export async function readMembers(workspaceID: string): Promise<UserWorkspace[]> {
  const { data } = await WorkspaceQueryService.getWorkspaceUsers(workspaceID);
  if (!data.getUsersWorkspace) throw new Error("The members could not be read");
  return data.getUsersWorkspace;
}

/** The platform's own pages are ten times as short, and each is a request of its own. */
const rolesPerPage = 1000;

export async function readRoles(workspaceID: string): Promise<UserWorkspaceType[]> {
  return withoutDeleted(
    await allPages((next) => UserService.getWorkspaceUsersByWorkspaceID(workspaceID, next, rolesPerPage)),
  );
}

/** Who belongs to the workspace at this moment. Whoever is missing in a list that is sent loses access. */
async function newestMemberIds(workspaceID: string, ownerId?: string | null) {
  const ids = (await readMembers(workspaceID)).map(({ id }) => id);
  return ownerId && !ids.includes(ownerId) ? [ownerId, ...ids] : ids;
}

async function storeMemberIds(workspaceid: string, users: string[]) {
  const { ok, data } = await WorkspaceService.updateWorkspaceUsers({ workspaceid, users });
  if (!ok) throw new Error("The platform has refused the list of members");
  return data?.emailsNotFound ?? [];
}

interface Invitation {
  workspaceID: string;
  ownerId?: string | null;
  userIds: readonly string[];
  role: UserType;
}

/** Gives the addresses that the platform did not know. A refused invitation leaves nobody with a role. */
export async function inviteMembers({ workspaceID, ownerId, userIds, role }: Invitation) {
  const [memberIds, roles] = await Promise.all([newestMemberIds(workspaceID, ownerId), readRoles(workspaceID)]);
  const created: UserWorkspaceType[] = [];
  try {
    for (const userId of userIds) {
      const held = roles.find(({ userID }) => userID === userId);
      // A second record of one person would never be looked at, and stay when the person is removed.
      if (held) await UserService.updateWorkspaceUser(held.id, held._version, role);
      else {
        const { data } = await UserService.createWorkspaceUser(workspaceID, userId, role);
        created.push(data.createUserWorkspaceType);
      }
    }
    return await storeMemberIds(workspaceID, [...new Set([...memberIds, ...userIds])]);
  } catch (error) {
    await Promise.allSettled(created.map(({ id, _version }) => UserService.deleteWorkspaceUser(id, _version)));
    throw error;
  }
}

export async function changeRole(workspaceID: string, userId: string, role: UserType) {
  const held = (await readRoles(workspaceID)).find(({ userID }) => userID === userId);
  if (!held) throw new Error("The member has no role that could be changed");
  await UserService.updateWorkspaceUser(held.id, held._version, role);
}

/** The list comes first: with a role but without a place in the list nobody gets in, the other way round they do. */
export async function removeMember(workspaceID: string, userId: string, ownerId?: string | null) {
  const memberIds = await newestMemberIds(workspaceID, ownerId);
  await storeMemberIds(
    workspaceID,
    memberIds.filter((id) => id !== userId),
  );
  const held = (await readRoles(workspaceID)).filter(({ userID }) => userID === userId);
  for (const { id, _version } of held) await UserService.deleteWorkspaceUser(id, _version);
}
