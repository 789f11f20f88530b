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

interface Team {
  workspaceID: string;
  ownerId?: string | null;
}

/**
 * Gives people a place in the list of members, or takes it from them. The list is sent whole, so it is read right before.
 * Gives those with whom the platform has not done so.
 */
async function setMembership({ workspaceID, ownerId }: Team, userIds: readonly string[], areMembers: boolean) {
  const readIds = async () => (await readMembers(workspaceID)).map(({ id }) => id);
  const others = (await readIds()).filter((id) => !userIds.includes(id));
  if (ownerId && !others.includes(ownerId)) others.unshift(ownerId);
  const users = areMembers ? [...others, ...userIds] : others;
  const { ok, data } = await WorkspaceService.updateWorkspaceUsers({ workspaceid: workspaceID, users });
  if (ok && !data?.emailsNotFound?.length) return [];
  // Some may be unknown, or only the answer was lost: the platform's own list says what is so.
  const newestIds = await readIds();
  const unchanged = userIds.filter((id) => newestIds.includes(id) !== areMembers);
  if (!ok && unchanged.length > 0) throw new Error("The platform has refused the list of members");
  return unchanged;
}

/** After a change that did not get through: nobody keeps a role without a place in the list, or the other way round. */
async function restoreRoles(workspaceID: string, userIds: readonly string[], before: readonly UserWorkspaceType[]) {
  const ofThem = ({ userID }: UserWorkspaceType) => userIds.includes(userID);
  try {
    const now = (await readRoles(workspaceID)).filter(ofThem);
    for (const { id, _version, userType } of now) {
      const earlier = before.find((role) => role.id === id);
      if (!earlier) await UserService.deleteWorkspaceUser(id, _version);
      else if (earlier.userType !== userType) await UserService.updateWorkspaceUser(id, _version, earlier.userType);
    }
    for (const { id, userID, userType } of before.filter(ofThem)) {
      const isThere = now.some((role) => role.id === id);
      if (!isThere) await UserService.createWorkspaceUser(workspaceID, userID, userType);
    }
  } catch (error) {
    // Whoever is left with a role still shows in the table.
    console.error("Error restoring roles:", error);
  }
}

interface Invitation extends Team {
  userIds: readonly string[];
  role: UserType;
}

/** Gives those whom the platform does not know. */
export async function inviteMembers({ userIds, role, ...team }: Invitation) {
  const before = await readRoles(team.workspaceID);
  let strangers = userIds;
  try {
    for (const userId of userIds) {
      const held = before.find(({ userID }) => userID === userId);
      // A second record of one person would never be looked at, and stay when the person is removed.
      if (held) await UserService.updateWorkspaceUser(held.id, held._version, role);
      else await UserService.createWorkspaceUser(team.workspaceID, userId, role);
    }
    strangers = await setMembership(team, userIds, true);
    return strangers;
  } finally {
    if (strangers.length > 0) await restoreRoles(team.workspaceID, strangers, before);
  }
}

export async function changeRole(workspaceID: string, userId: string, role: UserType) {
  const held = (await readRoles(workspaceID)).find(({ userID }) => userID === userId);
  if (!held) throw new Error("The member has no role that could be changed");
  await UserService.updateWorkspaceUser(held.id, held._version, role);
}

/** The role goes first: with it the person would still get in. */
export async function removeMember(team: Team, userId: string) {
  const before = (await readRoles(team.workspaceID)).filter(({ userID }) => userID === userId);
  try {
    for (const { id, _version } of before) await UserService.deleteWorkspaceUser(id, _version);
    await setMembership(team, [userId], false);
  } catch (error) {
    await restoreRoles(team.workspaceID, [userId], before);
    throw error;
  }
}
