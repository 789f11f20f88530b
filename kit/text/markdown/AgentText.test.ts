import { describe, expect, it } from "vitest";
import { AgentText, splitReasoning } from "./AgentText";

const usual = { coder: false, showsCode: true, html: true };
const coder = { ...usual, coder: true };
const hidden = { ...coder, showsCode: false };

describe("AgentText", () => {
  it.each([
    { why: "no coder: code is ordinary text", options: usual, text: "```sql\nselect 1\n```", shown: "sql\nselect 1" },
    { why: "a fenced answer", options: usual, text: "```markdown\n# Hi\n```\nend", shown: "# Hi\nend" },
    {
      why: "beside a diagram blocks stay",
      options: usual,
      text: "```js\na\n```\n```mermaid\npie\n```",
      shown: "```js\na\n```\n```mermaid\npie\n```",
    },
    { why: "a coder's blocks stay", options: coder, text: "```js\na\n```", shown: "```js\na\n```" },
    {
      why: "hidden code",
      options: hidden,
      text: "a\n```js\nx\n```\n```mermaid\npie\n```\nb\n```py\nopen",
      shown:
        "a\n```js\nSuppressed code block\n```\n```mermaid\npie\n```\nb\n```py\nSuppressed code block (streaming...)\n",
    },
    {
      why: "reference headings",
      options: coder,
      text: "a\nReferences:\n\nb References: c",
      shown: "a\nb References: c",
    },
    {
      why: "without HTML a line is a paragraph, but code keeps its lines",
      options: { ...coder, html: false },
      text: "a\nb\n```\nc\nd\n```",
      shown: "a\n\nb\n\n```\nc\nd\n```",
    },
  ])("$why", ({ options, text, shown }) => {
    const agentText = new AgentText(options);
    agentText.read(text, false);
    expect(agentText.after(0)).toBe(shown);
  });

  it("only goes on while a text grows, until its whole look changes", () => {
    const text = "One.\n\n```js\nlet a;\n\nlet b;\n```\n\nReferences:\n\nTwo.\n\nThree";
    for (const options of [usual, coder, hidden]) {
      const agentText = new AgentText(options);
      for (let length = 0; length <= text.length; length++) agentText.read(text.slice(0, length), true);
      const whole = new AgentText(options);
      whole.read(text, false);
      expect(agentText.after(0)).toBe(whole.after(0));
      const { edition } = agentText;
      agentText.read(`${text}\n\n\`\`\`mermaid`, true);
      expect(agentText.edition).toBeGreaterThan(edition);
    }
  });
});

it("does not take the first letters of a diagram's language for code to hide", () => {
  const agentText = new AgentText(hidden);
  agentText.read("```merm", true);
  expect(agentText.after(0)).toBe("```merm");
});

it.each([
  { text: "x <think>a</think> b <think>c</think>", kinds: "content:x thinking:a content:b thinking:c" },
  { text: "<think>a", isGrowing: true, kinds: "thinking:a" },
  { text: "<think>a", kinds: "content:<think>a" },
])("splits '$text' into $kinds", ({ text, isGrowing = false, kinds }) => {
  expect(splitReasoning(text, isGrowing).map((section) => `${section.kind}:${section.text}`)).toEqual(kinds.split(" "));
});
