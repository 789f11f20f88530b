import type { ChatMessage, OutputStream } from "../model/chats";
import { updateOutputStream } from "../operations/GraphQLMutations";
import { getOutputStream } from "../operations/GraphQLQueries";
import { askAsUser } from "./platformRest";
import { recordOperations } from "./recordOperations";

export interface FeedbackCall {
  workspaceid: string;
  nextToken?: string | null;
  limit?: number;
  feedbackType?: string | null;
  includeResolved?: boolean;
  mainFeedbackType?: string | null;
}

const streams = recordOperations<OutputStream, "OutputStream">({ get: getOutputStream, update: updateOutputStream });

/** What people think of answers and generated texts. `OutputStreamService` has the texts themselves. */
export const HumanFeedbackService = {
  getHumanFeedback: ({ nextToken, ...call }: FeedbackCall) =>
    askAsUser<{ items: ChatMessage[]; nextToken?: string | null }>(
      "POST",
      "/rlhf/getHumanFeedback",
      {},
      {
        workspaceid: call.workspaceid,
        paginationToken: nextToken,
        limit: call.limit,
        feedbackType: call.feedbackType,
        includeResolved: call.includeResolved,
        mainFeedbackType: call.mainFeedbackType,
      },
    ),

  getOutputStream_: streams.get,
  updateFeedbackOnStream: streams.update,
};
