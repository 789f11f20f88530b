import { withQuery } from "@page/data/withQuery";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { readIdToken } from "@page/session/idToken";
import { getCurrentSession } from "@page/session/session";
import type { RoomAccess } from "./connectRoom";

export interface RoomUser {
  documentId: string;
  workspaceId: string;
  userId: string;
}

/**
 * Returns a function that gives a valid token each time. All its tokens belong to the same person, because this
 * person's edits are sent with them.
 */
export function roomAccess({ documentId, workspaceId, userId }: RoomUser) {
  let person: unknown;
  return async (): Promise<RoomAccess | null> => {
    const token = (await getCurrentSession())?.idToken.jwtToken;
    const subject = token && readIdToken(token).sub;
    person ??= subject;
    if (!token || subject !== person) return null;
    return { url: withQuery(EnvironmentConfig.RTC_API, { documentId, workspaceId, userId, token }), token };
  };
}
