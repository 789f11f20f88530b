import { initialEditorValueForQuestions, type QuantumDocument } from "@kit/editor/documentValues";
import type { EntityAI } from "@page/data/model/knowledge";
import type { Workspace } from "@page/data/model/workspaces";
import { noAnswer, switchOf } from "@page/data/services/aiEndpoint";
import { type QuestionerReply, QuestionerService } from "@page/data/services/QuestionerService";
import { untilSilent } from "@page/data/untilSilent";
import { failureOf, failureText } from "../../streams/failureOf";

export interface QuestionsWanted {
  passage: string;
  /** The named entities that the questions ask for. With none, they may ask for anything. */
  entities: readonly EntityAI[];
  workspace: Workspace | undefined;
}

interface FoundQuestions {
  /** The key of a text that tells the result. */
  caption: string;
  hasFailed?: boolean;
  /** The new content of the questions editor. */
  blocks?: QuantumDocument;
  request?: { requestPayload: object; data: unknown };
}

const mostEntities = 3;
const mostQuestions = 4;

/** Asks the platform for questions about a passage, with their answers. */
export async function askForQuestions({ passage, entities, workspace }: QuestionsWanted): Promise<FoundQuestions> {
  if (entities.length > mostEntities) {
    return { caption: "NLPTransformationCannotPerformNerFailedCaption", hasFailed: true };
  }
  const call = {
    passage,
    workspaceid: workspace?.id ?? "",
    sourceNERs: entities.map(({ label }) => label),
    forceQuestions: entities.length === 0,
    limit: mostQuestions,
    includeReadComprehensionData: switchOf(workspace?.trainingConfig?.includeReadComprehensionDataInTraining),
  };
  const token = workspace?.workspaceToken;
  const reply = await untilSilent(() => QuestionerService.getQuestions({ ...call, token })).catch(() => noAnswer);
  const request = { requestPayload: QuestionerService.generateRequestPayload(call), data: reply.data };
  const failure = failureOf(reply);
  if (failure) return { caption: failureText(failure), hasFailed: true, request };

  const found = reply.data?.["q&a"] ?? [];
  const blocks =
    found.length > 0 && workspace?.parsingConfig?.answerAsNER
      ? found.flatMap(blocksOf)
      : initialEditorValueForQuestions;
  return found.length > 0
    ? { caption: "NLPTransformationCaption", blocks, request }
    : { caption: "NLPTransformationCannotFindQuestionsFailedCaption", hasFailed: true, blocks, request };
}

const blocksOf = ({ question, answer }: NonNullable<QuestionerReply["q&a"]>[number]): QuantumDocument => [
  { type: "paragraph", isParsed: Boolean(answer), children: [{ text: question }] },
  { type: "paragraph", isAnswer: true, children: [{ text: `${answer ?? ""} ` }] },
];
