import * as baseConfigs from "@page/data/operations/BaseConfigQueries";
import * as mutations from "@page/data/operations/GraphQLMutations";
import * as queries from "@page/data/operations/GraphQLQueries";
import * as subscriptions from "@page/data/operations/GraphQLSubscriptions";
import * as sockets from "@page/data/operations/SocketSubscriptions";
import { parse, validate, validateSchema } from "graphql";
import { expect, it } from "vitest";
import { buildPlatformSchema } from "./buildPlatformSchema";

const schema = buildPlatformSchema();

it("is a valid schema", () => expect(validateSchema(schema)).toEqual([]));

it("has what every document of the client asks for", () => {
  const documents = Object.entries({ ...queries, ...mutations, ...subscriptions, ...sockets, ...baseConfigs });
  const refused = documents.flatMap(([name, text]) =>
    validate(schema, parse(text)).map(({ message }) => `${name}: ${message}`),
  );
  expect(documents.length).toBeGreaterThan(400);
  expect(refused).toEqual([]);
});
