import type { Chat } from "@page/data/model/chats";
import { ChatVisibility } from "@page/data/model/enumerations";

export interface ChatReader {
  userId?: string;
  isAIEngineer: boolean;
}

export function canReadChat(
  { visibility, createdBy }: Pick<Chat, "visibility" | "createdBy">,
  { userId, isAIEngineer }: ChatReader,
): boolean {
  const isOwn = !!userId && createdBy === userId;
  if (visibility === ChatVisibility.INCOGNITO) return isOwn;
  if (visibility === ChatVisibility.PRIVATE) return isOwn || isAIEngineer;
  return visibility !== ChatVisibility.JOB || isAIEngineer;
}

/** Chats with outsiders and of jobs can only be read, until the agent hands them over to a person. */
export const canInteractWithChat = ({
  visibility,
  handedOffToHuman,
}: Pick<Chat, "visibility" | "handedOffToHuman">): boolean =>
  handedOffToHuman === true || (visibility !== ChatVisibility.WIDGET && visibility !== ChatVisibility.JOB);
