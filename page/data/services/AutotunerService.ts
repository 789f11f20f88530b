import { objectCleaner } from "../objectCleaner";
import { askAI } from "./aiEndpoint";

export interface AutotunerCall {
  /** The workspace's key, which this endpoint wants in the body too. */
  token?: string | null;
  workspaceid: string;
  initial_output: { role: string; text: string }[];
  user_feedback: string;
}

export interface AutotunerReply {
  improved_output?: { role: string; content: string }[];
}

const requestAutotuning = ({ token, workspaceid, initial_output, user_feedback }: AutotunerCall) =>
  askAI<AutotunerReply>("autotuner", objectCleaner({ token, workspaceid, initial_output, user_feedback }), token);

export const AutotunerService = { requestAutotuning };
