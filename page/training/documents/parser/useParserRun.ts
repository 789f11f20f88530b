import type { QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { useSinglePress } from "@page/controls/useSinglePress";
import { ParserService } from "@page/data/services/ParserService";
import { untilSilent } from "@page/data/untilSilent";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useRef, useState } from "react";
import { failureOf, failureText } from "../streams/failureOf";
import { parserSentences } from "./parserSentences";
import { type ParserBlockResult, writeParserAnswer } from "./writeParserAnswer";

/** The last request, which the user can look at. */
export interface ParserRequest {
  requestPayload?: ReturnType<typeof ParserService.generatePayload>;
  /** The platform's answer, including refusals. */
  data?: unknown;
  /** The text that was sent. */
  text?: string;
}

const fewestWords = 3;

/** Lets the workspace's model find names and intents in the user's text. */
export function useParserRun(editor: QuantumEditor | undefined) {
  const { user } = useUser();
  const { getActiveWorkspace, getWorkspaceEntities } = useAppHelpers();
  const toast = useToast();
  const [request, setRequest] = useState<ParserRequest>({});
  const newestEditor = useRef(editor);
  newestEditor.current = editor;

  const [handleParse, parseInProgress] = useSinglePress(async () => {
    const blocks = (editor?.children ?? []) as QuantumDocument;
    const text = getPlainText(blocks);
    if (!editor || text.trim().split(/\s+/).length < fewestWords) {
      return void toast.show("Please enter at least 3 words", { type: "danger" });
    }
    const { id = "", workspaceToken, parsingConfig, isMed } = getActiveWorkspace() ?? {};
    const call = {
      sentences: parserSentences(blocks).map((sentence) => ({ ...sentence })),
      timezone: user.timezone ?? undefined,
      isSplit: Boolean(parsingConfig?.isSentenceSplitEnabled),
      isMyself: Boolean(parsingConfig?.isImplicitSelfEnabled),
      isMedNERenabled: Boolean(isMed),
      workspaceID: id,
    };
    const requestPayload = ParserService.generatePayload(call);
    setRequest({ requestPayload });
    try {
      const reply = await untilSilent(() => ParserService.bulkParseText({ ...call, token: workspaceToken }));
      setRequest({ requestPayload, data: reply.data, text });
      // The user has opened a stored document meanwhile. Other people read it too, so nothing is marked in it.
      if (newestEditor.current !== editor) return;
      const failure = failureOf(reply);
      if (failure) throw new Error(failureText(failure));
      if (!Array.isArray(reply.data)) throw new Error("The parser has not answered");
      const labels = getWorkspaceEntities("ner").map(({ label }) => label);
      const readCount = writeParserAnswer(editor, reply.data as ParserBlockResult[], labels);
      if (readCount > 0) toast.show("NLPTransformationCaption", { type: "success" });
      else toast.show("NLPTransformationFailedCaption", { type: "danger" });
    } catch (error) {
      console.error("Error while parsing", error);
      toast.show((error as Error).message, { type: "danger" });
    }
  });

  return { handleParse, parseInProgress, request };
}
