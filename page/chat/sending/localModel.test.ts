import type { Agent, Hosting } from "@page/data/model/agents";
import { type ReceivedRequest, startServer } from "@page/data/testing/startServer";
import { afterAll, beforeAll, expect, it } from "vitest";
import { askLocalModel } from "./localModel";

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.close());

async function ask(agent: Partial<Agent> = {}) {
  const hosting = { endpoint: server.address } as Hosting;
  const { signal } = new AbortController();
  let answer: string | undefined;
  for await (answer of askLocalModel({ hosting, agent: agent as Agent, messages: [], signal }));
  return answer;
}

it.each([
  {
    says: "pieces, an end without words, and no last line break",
    lines: ['{"message":{"content":"Zo"}}', '{"message":{"content":"ë"}}', '{"done":true}'],
    answer: "Zoë",
  },
  { says: "a raw tab", lines: ['{"message":{"content":"a\tb"}}'], answer: "a\tb" },
  {
    says: "a broken line between others",
    lines: ['{"message":{"content":"a"}}', '{"mess', '{"message":{"content":"b"}}'],
    answer: "ab",
  },
  { says: "an error", lines: ['{"error":"No such model"}'], answer: "" },
])("reads $says", async ({ lines, answer }) => {
  server.answer({ body: lines.join("\n") });
  expect(await ask()).toBe(answer);
});

it.each([
  { agent: { temperature: 0 }, options: { temperature: 0.7, num_ctx: 8192 } },
  { agent: { temperature: 0.2, maxTokens: 100 }, options: { temperature: 0.2, num_ctx: 100 } },
])("sends $options for $agent", async ({ agent, options }) => {
  server.answer({ body: "{}" });
  await ask(agent);
  const { body } = server.requests[0] as ReceivedRequest;
  expect(JSON.parse(body).options).toEqual({ ...options, stop: ["</s>"] });
});
