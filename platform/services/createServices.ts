import { basePaths, type PlatformContext, type Services } from "../context";
import type { Routes } from "../http";
import { createAccess } from "./access";
import { accountRoutes } from "./accountRoutes";
import type { AgentTools } from "./agents/AgentTools";
import { createChatEndpoints } from "./agents/chatRequests";
import { composeAnswer } from "./agents/composeAnswer";
import { createStreamEndpoints } from "./agents/streams";
import { createTextTools } from "./agents/textTools";
import { createLocalModelServer } from "./createLocalModelServer";
import { createPresence } from "./createPresence";
import { createSharedEditing } from "./createSharedEditing";
import { createDocumentStore } from "./documents/createDocumentStore";
import { documentRoutes } from "./documents/documentRoutes";
import { handbookDocuments } from "./documents/handbookDocuments";
import { createLearning } from "./documents/learnDocuments";
import { storeCrawledPages } from "./documents/storeCrawledPages";
import type { TrainingDocument } from "./documents/TrainingDocument";
import { createFileStorage } from "./files/createFileStorage";
import { fileRoutes } from "./files/fileRoutes";
import { createJobFiles } from "./jobs/createJobFiles";
import { runJobs } from "./jobs/runJobs";
import { logRoutes } from "./logRoutes";
import { mediaRoutes } from "./mediaRoutes";
import { agentPageRoutes } from "./pages/agentPages";
import { documentationRoutes } from "./pages/documentation";
import { helpDocuments, helpRoutes } from "./pages/helpPages";
import { linkedOriginOf, linkedPageRoutes } from "./pages/linkedPages";
import { releaseNoteRoutes } from "./pages/releaseNotes";
import { workspaceRoutes } from "./workspaceRoutes";

/** All services of the platform except the records and the sign-in. */
export function createServices(context: PlatformContext): Services {
  const { records, work, control } = context;
  const linkedOrigin = linkedOriginOf(context.secureOrigin);
  const access = createAccess(context);
  const files = createFileStorage(context);
  const documents = createDocumentStore(context);

  const learn = createLearning({ documents, files, publishEmbedding: context.publishEmbedding, work });
  const tools: AgentTools = { records, documents, files, linkedOrigin, work, control };
  runJobs(context, tools, {
    async onCrawled(site) {
      for (const page of await storeCrawledPages(documents, site)) work.inBackground(learn(page));
    },
  });

  /** Answers in conversations that are not stored. */
  const answerAtOnce = (message: string, known: TrainingDocument[]) =>
    composeAnswer({ message, workspaceId: "", documents: known, linkedOrigin }).text;

  const presence = createPresence();
  const sharedEditing = createSharedEditing(context, documents);
  const modelServer = createLocalModelServer({
    answer: (message) => answerAtOnce(message, handbookDocuments("")),
    work,
  });

  return {
    routes: {
      ...accountRoutes(context, access),
      ...workspaceRoutes(context, access),
      ...logRoutes(context, documents, access),
      ...fileRoutes(files, access, createJobFiles(tools)),
      ...documentRoutes(documents, access, (...written) => work.inBackground(learn(...written))),
      ...mediaRoutes(files, access),
      ...agentRoutes(tools, access),
      ...helpRoutes(context),
      ...documentationRoutes,
      ...releaseNoteRoutes,
      ...linkedPageRoutes,
      ...agentPageRoutes(context, (message, workspaceId) => {
        const known = documents.list(workspaceId);
        return answerAtOnce(message, known.length ? known : helpDocuments());
      }),
    },
    handleRequest: (request, response) =>
      [files, presence, modelServer].some((service) => service.handleRequest(request, response)),
    handleUpgrade: (request, socket, head) =>
      [presence, sharedEditing].some((service) => service.handleUpgrade(request, socket, head)),
    close: async () => void (await Promise.all([presence.close(), sharedEditing.close()])),
  };
}

function agentRoutes(tools: AgentTools, { workspaceKey }: ReturnType<typeof createAccess>): Routes {
  const textTools = createTextTools(tools.documents, tools.records);
  const endpoints = { ...createChatEndpoints(tools), ...createStreamEndpoints(tools), ...textTools };
  return {
    ...Object.fromEntries(
      Object.entries(endpoints).map(([name, answer]) => [`POST ${basePaths.ai}/${name}`, workspaceKey(answer)]),
    ),
    [`GET ${basePaths.ai}/parser`]: workspaceKey((sentence, workspace) =>
      textTools.parser({ sentences: [sentence] }, workspace),
    ),
  };
}
