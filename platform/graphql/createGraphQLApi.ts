import type { IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import type { Document } from "@page/data/model/nonModelTypes";
import { basePaths, type PlatformContext } from "../context";
import { RequestError } from "../http";
import type { RecordStore } from "../records/RecordStore";
import { acceptFollowers } from "./acceptFollowers";
import { createGraphQL } from "./createGraphQL";
import { createOperations, type Embeddings } from "./createOperations";
import { createSubscriptions } from "./createSubscriptions";
import { graphqlRoutes } from "./graphqlRoutes";

type Context = Pick<PlatformContext, "verifyToken" | "control" | "keyValueStore">;

/** The GraphQL API: queries and mutations over HTTP, and subscriptions over a socket. */
export function createGraphQLApi(records: RecordStore, context: Context) {
  const documents = context.keyValueStore<Document & { workspaceid: string }>("trainingDocuments");
  const embeddings: Embeddings = {
    list: (workspaceId) => [...documents.values()].filter(({ workspaceid }) => workspaceid === workspaceId),
    async update(progress) {
      const document = documents.get(progress.id);
      if (!document) throw new RequestError(404, `There is no document ${progress.id}`);
      await documents.set(progress.id, { ...document, ...progress });
      publishEmbedding(progress);
      return progress;
    },
  };
  const graphql = createGraphQL(records, createOperations(records, embeddings));
  const subscriptions = createSubscriptions(records, graphql);
  const publishEmbedding = (progress: Document) => subscriptions.publish("update", "Document", progress);
  const accept = acceptFollowers(graphql, subscriptions, context);

  return {
    routes: graphqlRoutes(graphql, context),
    publishEmbedding,
    handleUpgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
      const isOwn = request.url?.split("?")[0] === basePaths.realtime;
      if (isOwn) accept(request, socket, head);
      return isOwn;
    },
  };
}
