/*
 * Checks the parsed data model, the schema made from it and the record classes that programs use.
 * The tests share no changing state and can run in any order. Importing the model is itself a
 * check, since a field text that can't be parsed throws at that point.
 */
import { expect, it } from "vitest";
import { DataModels } from "./DataModels";
import { dataModel } from "./dataModel";
import { schema } from "./schema";

const scalars = ["ID", "String", "Int", "Float", "Boolean", "AWSDateTime", "AWSTimestamp", "AWSJSON"];

it("has an id in every record type, and a holder of the parent's id behind every relation", () => {
  for (const { name, fields } of dataModel.models) {
    expect(fields[0], name).toEqual({ name: "id", type: "ID", isList: false, isRequired: true });
    // Only relations have a `childKey`. For Chat's `messages` it is "chatID", so ChatMessage must
    // have a `chatID` of type ID; an unknown child type gives undefined here and fails as well.
    for (const { type, childKey } of fields.filter((field) => field.childKey)) {
      const child = dataModel.models.find((model) => model.name === type);
      expect(child?.fields.find((field) => field.name === childKey)?.type, `${name} to ${type}`).toBe("ID");
    }
  }
});

it("names no type twice", () => {
  // Scalars, record types, non-model types and enumerations share one set of names in a GraphQL
  // schema, so a name may occur in just one of these groups.
  const names = [
    ...scalars,
    ...dataModel.models.map((model) => model.name),
    ...Object.keys(dataModel.nonModelTypes),
    ...Object.keys(dataModel.enumerations),
  ];
  expect(new Set(names).size).toBe(names.length);
});

it("describes fields as the platform's record stores expect them", () => {
  const { Chat, User, UserPolicy, Agent } = schema.models;
  expect(Chat.fields.messages).toEqual({
    name: "messages",
    type: { model: "ChatMessage" },
    isArray: true,
    isRequired: false,
    attributes: [],
    isArrayNullable: true,
    association: { connectionType: "HAS_MANY", associatedWith: "chatID" },
  });
  // `isRequired` speaks of the items and `isArrayNullable` of the list: no item may be null, but
  // the whole list may be.
  expect(Agent.fields.examples).toMatchObject({ type: { nonModel: "QA" }, isRequired: true, isArrayNullable: true });
  expect(Chat.fields.visibility.type).toEqual({ enum: "ChatVisibility" });
  expect(Chat.fields.createdAt.isReadOnly).toBe(true);
  // Policies declare their times as plain text, which the page may write.
  expect(UserPolicy.fields.createdAt.isReadOnly).toBeUndefined();
  // The order counts, because other checks pick attributes by position.
  expect(UserPolicy.attributes.map((attribute) => attribute.type)).toEqual(["aws_lambda", "model", "key", "auth"]);
  expect(Chat.attributes[1].properties).toMatchObject({ fields: ["workspaceID", "creationTime"] });
  expect(User.attributes.at(-1)?.properties).toMatchObject({ rules: [{ allow: "owner", ownerField: "owner" }] });
});

it("makes records that keep their id when copied", () => {
  expect(DataModels.UserType.ROOT).toBe("Root");
  // A new record gets its id by hand here, to stand for one that was saved.
  const saved = Object.assign(new DataModels.Chat({ workspaceID: "w1", roles: ["a1"] }), { id: "c1" });
  const copy = DataModels.Chat.copyOf(saved, (chat) => {
    chat.id = "other";
    chat.name = "Renamed";
    // The push must reach only the copy's list; `saved` still has to hold just "a1" afterwards.
    chat.roles?.push("a2");
  });
  expect(copy).toBeInstanceOf(DataModels.Chat);
  expect(copy).toMatchObject({ id: "c1", name: "Renamed", roles: ["a1", "a2"] });
  expect(saved).toMatchObject({ id: "c1", roles: ["a1"] });
  expect(DataModels.Chat.name).toBe("Chat");
});
