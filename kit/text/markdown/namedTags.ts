import type { MarkdownIt, StateCore, Token } from "markdown-it";
import type { Rendering } from "./MarkdownEngine";

/** Tags that nothing closes. "think" begins an agent's reasoning. */
const standsAlone = /^(?:area|br|col|embed|hr|img|input|link|meta|source|think|track|wbr)$/;

/** Elements and comments that keep the text in them from the reader. */
const hidesText =
  /^(?:!--|\?|audio|canvas|iframe|no(?:embed|frames|script)|object|script|select|style|template|textarea|title|video|xmp)$/;

/** Whether HTML has such a tag. "<your-name>" is only words. */
export const isKnownTag = (name: string) =>
  /^(?:math|svg)$/.test(name) || !(name.includes("-") || document.createElement(name) instanceof HTMLUnknownElement);

/** Whether an element is drawn while its end is still to be written. */
const isDrawnOpen = (name: string) => !hidesText.test(name) && isKnownTag(name);

/** At the end of a growing text, at most this many open elements are drawn. More would take long. */
export const mostOpen = 10;

/**
 * Shows a tag that nothing closes as words, because the agent only names it, as in "add a <script> tag". As markup it
 * would swallow the text after it.
 */
export function namedTags(md: MarkdownIt) {
  const { ruler } = md.block;
  const rules = ruler.getRules("");
  ruler.disable("html_block");
  const others = new Set(ruler.getRules(""));
  const htmlBlock = rules.find((rule) => !others.has(rule));
  ruler.at(
    "html_block",
    (state, line, end, isSilent) => {
      const at = (state.bMarks[line] ?? 0) + (state.tShift[line] ?? 0);
      const isHtml = state.src[at] === "<" && !isNamed(state.src, at, state.env as Rendering);
      return isHtml && Boolean(htmlBlock?.(state, line, end, isSilent));
    },
    { alt: ["paragraph", "reference", "blockquote"] },
  );
  ruler.enable("html_block");
  md.core.ruler.push("named_tags", (state) => {
    const { isWhole, half } = state.env as Rendering;
    if (isWhole || half) nameTagsInBlocks(state.tokens);
    nameInlineTags(state);
  });
}

function isNamed(text: string, at: number, env: Rendering): boolean {
  // The next blocks may close it.
  if (!env.isWhole && !env.half) return false;
  const name = /^<(!--|\?|[a-z][\w-]*)/i.exec(text.slice(at, at + 99))?.[1]?.toLowerCase();
  if (!name || standsAlone.test(name) || (!env.isWhole && isDrawnOpen(name))) return false;
  env.elementStarts ??= elementStarts(text);
  return !env.elementStarts.has(at);
}

const codeOrTag = /```[\s\S]*?(?:```|$)|`[^`\n]*`|<(!--|\?|[a-z][\w-]*)|<\/([a-z][\w-]*)|-->|\?>/gi;
const commentEnds: Record<string, string> = { "-->": "!--", "?>": "?" };

/** Where elements and comments begin that have an end. Tags in code don't count. */
function elementStarts(text: string): Set<number> {
  const starts = new Set<number>();
  const open = new Map<string, number[]>();
  for (const { 0: found, 1: start, 2: end = commentEnds[found], index } of text.matchAll(codeOrTag)) {
    const name = (start ?? end)?.toLowerCase() ?? "";
    const places = open.get(name) ?? [];
    open.set(name, places);
    if (start) places.push(index);
    else starts.add(places.pop() ?? -1);
  }
  return starts;
}

/** In a block of markup, a tag that nothing closes becomes words if it would hide the text after it. */
function nameTagsInBlocks(tokens: Token[]) {
  const closedLater = new Set<string>();
  for (const token of tokens.toReversed()) {
    if (token.type !== "html_block") continue;
    const ends = new Map<string, number>();
    for (const { 1: name = "!--", index } of token.content.matchAll(/<\/([a-z][\w-]*)|-->/gi)) {
      ends.set(name.toLowerCase(), index);
    }
    token.content = token.content.replace(/<(!--|[a-z][\w-]*)/gi, (tag, written: string, at: number) => {
      const name = written.toLowerCase();
      const isClosed = closedLater.has(name) || (ends.get(name) ?? -1) > at;
      return isClosed || !hidesText.test(name) ? tag : `&lt;${written}`;
    });
    for (const name of ends.keys()) closedLater.add(name);
  }
}

interface OpenElement {
  name: string;
  token: Token;
  /** An element around it has ended. */
  isClosed: boolean;
}

/** Ends the open elements of a paragraph at its end, so that they don't run through the rest of the text. */
function nameInlineTags({ tokens, env, Token }: StateCore) {
  const { half } = env as Rendering;
  const namesInBlocks = new Set<string>();
  for (const { type, content, children } of tokens) {
    if (type === "html_block") {
      for (const [, name = ""] of content.matchAll(/<([a-z][\w-]*)/gi)) namesInBlocks.add(name.toLowerCase());
    }
    const open = openElements(children ?? [], namesInBlocks).reverse();
    const isGrowing = half?.last === content;
    for (const [countAfter, { name, token, isClosed }] of open.entries()) {
      if (isClosed || (isGrowing && countAfter < mostOpen && isDrawnOpen(name))) {
        const closing = new Token("html_inline", "", 0);
        closing.content = `</${name}>`;
        children?.push(closing);
      } else {
        token.type = "text";
      }
    }
  }
}

/** The elements of a paragraph that have no end in it. An end without a beginning, here or in a block, becomes words. */
function openElements(children: Token[], namesInBlocks: Set<string>): OpenElement[] {
  const open: OpenElement[] = [];
  for (const token of children) {
    if (token.type !== "html_inline") continue;
    const [, sign, tag = ""] = /^<([/!]?)([a-z][\w-]*)/i.exec(token.content) ?? [];
    const name = tag.toLowerCase();
    if (!name || standsAlone.test(name)) continue;
    if (!sign) {
      open.push({ name, token, isClosed: false });
      continue;
    }
    const start = open.findLastIndex((element) => element.name === name);
    if (start >= 0) for (const inner of open.splice(start).slice(1)) open.push({ ...inner, isClosed: true });
    else if (!namesInBlocks.has(name)) token.type = "text";
  }
  return open;
}
